#include "minigames/soup_log/soup_log.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

namespace MG::Pendryarchive {

void MmgPendryarchivePiece::SetRaycast(bool takesHits) { TakePresses(Object(), takesHits); }

// ---- the scraps

void MmgPendryarchiveStage::Init() {
    if (_dragLayer)
        for (const auto& piece : _pieces) piece->SetDragLayer(_dragLayer);
    Base::Init();
}

int MmgPendryarchiveStage::FindSlot(int piece) {
    const Vec2 place = _winParent->ToWorld().Point(_winCoordinates[piece]);
    const float reach = _pieceDropDistance * Object().Scale().y;
    return (place - Vec2(_pieces[piece]->Object().Position())).Length() <= reach ? piece : -1;
}

void MmgPendryarchiveStage::Show(MmgPendryarchivePiece& piece, int slot) {
    if (slot != -1) piece.Object().SetParent(Appear(_winParent).Get());
    PutOn(piece.Object(), slot == -1 ? piece.Home() : Place{_winCoordinates[slot], piece.Lean()});
    piece.SetRaycast(slot == -1);
}

Routine MmgPendryarchiveStage::Settle(MmgPendryarchivePiece& piece, int slot) {
    PlayIfSet(slot == -1 ? _wrongDropAudio : _correctDropAudio);
    if (slot == -1) co_return co_await Base::Settle(piece, slot);
    Show(piece, slot);
}

Routine MmgPendryarchiveStage::Skip(bool) {
    const State before = _state;
    _state.Pieces.assign(_pieces.size(), 1);
    RaiseStateUpdateEvent();
    for (std::size_t i = 0; i < _pieces.size(); ++i) {
        if (before.Pieces[i] == 1) continue;
        _pieces[i]->Object().SetParent(Appear(_winParent).Get());
        SendTo(_pieces[i]->Object(), Place{_winCoordinates[i], _pieces[i]->Lean()}, SKIP_DURATION);
    }
    co_await Seconds(SKIP_DURATION);
    CompleteIfWon();
}

// ---- the note

void MmgPendryarchiveOptionalClickStage::OnNoteClick() {
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    OnStageCompleted();
}

Routine MmgPendryarchiveOptionalClickStage::Skip(bool) {
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    co_await Seconds(_skipWaitTime);
    OnStageCompleted();
}

}  // namespace MG::Pendryarchive

REGISTER_COMPONENT(MG::Pendryarchive::MmgPendryarchivePiece);
REGISTER_COMPONENT(MG::Pendryarchive::MmgPendryarchiveStage);
REGISTER_COMPONENT(MG::Pendryarchive::MmgPendryarchiveOptionalClickStage);
