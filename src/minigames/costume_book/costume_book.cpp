#include "minigames/costume_book/costume_book.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace MiniGames::mmg_proof::Scripts {

void MmgProofPhoneButton::OnCreated() {
    PointerEventsHandler::OnCreated();
    ShowIfSet(_add, {}, false);  // until it is pressed
}

void MmgProofPhoneButton::OnPointerClick(const PointerEvent& event) {
    PointerEventsHandler::OnPointerClick(event);
    if (!_add) return;
    ShowIfSet(_add, {}, true);
    Tween::After(_add, 0.2f, [add = _add] { add->SetActive(false); }).Unscaled();
}

// ---- the state

void MmgProofStage::Init() {
    std::vector<Ref<MmgProofPhoneButton>> buttons;
    for (const PuzzleGroup& group : _puzzleGroups) {
        buttons.push_back(group._button);
        _pieces.push_back(group._piece);
        _slots.push_back(group._slot);
    }
    _presses = TellNumbers(buttons, &PointerEventsHandler::OnMouseClick, [this](int page) {
        if (!IsActiveStage()) return;
        PlayIfSet(_phoneButtonClickSound);
        if (page != _currentPage) Play(ChangePage(page));
    });
    Base::Init();
}

bool MmgProofStage::IsValid(const State& state) const {
    return IsArrangement(state.PiecesIndexes, static_cast<int>(_puzzleGroups.size()));
}

void MmgProofStage::SetPlaced(int piece, bool isPlaced) {
    if (isPlaced) std::erase(_state.PiecesIndexes, piece);
}

void MmgProofStage::UpdateState(const State& state) {
    Appear(_phone);
    Base::UpdateState(state);
    _currentPage = 0;
    for (int i = 0; i < static_cast<int>(_puzzleGroups.size()); ++i) {
        _puzzleGroups[i]._page->Object().SetActive(i == 0);
        _puzzleGroups[i]._page->SetAlpha(i == 0 ? 1 : 0);
    }
}

void MmgProofStage::Show(MmgProofPiece& piece, int slot) {
    const int index = IndexOf(_pieces, &piece);
    Base::Show(piece, -1);
    Tween::KillAllOf(piece.Object());
    piece.Object().SetLocalScale(OwnSize(piece.Object()));
    piece.Object().SetActive(slot == -1);
    _slots[index]->SetItemState(slot != -1);
}

// ---- play

Routine MmgProofStage::ChangePage(int page) {
    const Ref<CanvasGroup> former = _puzzleGroups[_currentPage]._page, next = _puzzleGroups[page]._page;
    _currentPage = page;
    co_await Tween::Fade(former, 0, FADE_TIME).TiedTo(Object());
    former->Object().SetActive(false);
    next->Object().SetActive(true);
    co_await Tween::Fade(next, 1, FADE_TIME).TiedTo(Object());
}

void MmgProofStage::OnTaken(MmgProofPiece& piece) {
    DragDropHelpMethods::ShowPointer();
    PlayIfSet(_pieceClickSound);
    Tween::Scale(piece.Object(), piece.Object().LocalScale() * 0.5f, 0.2f);  // in the layer to which it has risen
}

int MmgProofStage::FindSlot(int piece) { return piece == _currentPage ? UnderPointer(piece) : -1; }

Routine MmgProofStage::Settle(MmgProofPiece& piece, int slot) {
    if (slot != -1) {
        PlayIfSet(_onPiecePlaced);
        Show(piece, slot);
        co_return;
    }
    Tween::Scale(piece.Object(), OwnSize(piece.Object()), FLIGHT_TIME);
    co_await Fly(piece, -1, FLIGHT_TIME);
}

}  // namespace MiniGames::mmg_proof::Scripts

REGISTER_COMPONENT(MiniGames::mmg_proof::Scripts::MmgProofPiece);
REGISTER_COMPONENT(MiniGames::mmg_proof::Scripts::MmgProofSlot);
REGISTER_COMPONENT(MiniGames::mmg_proof::Scripts::MmgProofPhoneButton);
REGISTER_COMPONENT(MiniGames::mmg_proof::Scripts::MmgProofStage);
