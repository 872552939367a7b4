#include "minigames/blank_letter/blank_letter.h"

#include "core/own_size.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/in_front.h"
#include "kits/pictures.h"

#include <algorithm>
#include <cmath>

namespace MG::SnatchyNote {

// ---- a scrap

void DragObjectPuzzleMG::Init() {
    ShowIfSet(_focusImage, {}, false);
    _startLayer = Object().Parent();
    if (_startCoordinates == Vec3()) _startCoordinates = Object().LocalPosition();
}

void DragObjectPuzzleMG::OnPointerDown(const PointerEvent&) {
    ShowIfSet(_focusImage, {}, true);
    PlayClick();
}

void DragObjectPuzzleMG::OnPointerUp(const PointerEvent&) { ShowIfSet(_focusImage, {}, false); }

void DragObjectPuzzleMG::ResetPosition() {
    Object().SetParent(_startLayer.Get());
    Object().SetLocalScale(OwnSize(Object()));
    Lay();
    Object().SetLocalPosition(_startCoordinates);
    SetTurns(-static_cast<int>(std::lround(startRotation / 90)));
}

// As large as that, however small the scraps lie about, and never hidden by it.
void DragObjectPuzzleMG::LieIn(SceneObject& slot) {
    if (IsNamedAfter(slot, Object())) Object().SetParent(&slot);  // that is drawn later
    SetTurns(0);
    PutOn(Object(), slot);
    const float size = slot.Scale().x / Object().Parent()->Scale().x;
    Object().SetLocalScale({size, size, 1});
}

void DragObjectPuzzleMG::SetClickable(bool isClickable) { TakePresses(Object(), isClickable); }

bool DragObjectPuzzleMG::MayFollowTo(Vec2 pointer) const {
    if (!_topLeftCorner || !_bottomRightCorner) return true;
    const Box field = FieldBetween(*_topLeftCorner, *_bottomRightCorner);
    return field.Contains(SheetOf(*_topLeftCorner).InversePoint(pointer));
}

void HeldToLight::OnUpdate() {
    constexpr float Edge = 70;  // so far inside it shines through wholly
    const Box light = _light->WorldBox();
    const Vec2 place = Object().Position();
    const float inside =
        std::min({place.x - light.min.x, light.max.x - place.x, place.y - light.min.y, light.max.y - place.y});
    _hidden->SetColor(_hidden->GetColor().WithAlpha(std::clamp(inside / Edge + 0.5f, 0.0f, 1.0f)));
}

// ---- the state

void MmgSnatchyNotesStage::Init() {
    if (canvasGroup) _canvasGroup = canvasGroup;
    BringInFront(PuzzlePieces, PuzzleSlots);
    Base::Init();
    for (const auto& piece : PuzzlePieces) piece->Init();
}

int MmgSnatchyNotesStage::SlotFor(int piece) const {
    const auto waits = [&](const auto& slot) { return slot->ObjectToWaitingFor() == PuzzlePieces[piece].Get(); };
    const auto slot = std::ranges::find_if(PuzzleSlots, waits);
    return slot == PuzzleSlots.end() ? -1 : static_cast<int>(slot - PuzzleSlots.begin());
}

void MmgSnatchyNotesStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (int i = 0; i < static_cast<int>(PuzzlePieces.size()); ++i) {
        PuzzlePieces[i]->SetClickable(!IsPlaced(i));
        PuzzlePieces[i]->ResetPosition();
        if (IsPlaced(i)) PuzzlePieces[i]->LieIn(PuzzleSlots[SlotFor(i)]->Object());
    }
}

bool MmgSnatchyNotesStage::CheckWin() { return std::ranges::count(_state.completionPuzzleSLots, false) == 0; }

// ---- play

void MmgSnatchyNotesStage::BeginStage(Callback onComplete) {
    Board().SetAlpha(0);
    Tween::Fade(Board(), 1, 0.5f).TiedTo(Object());
    Base::BeginStage(std::move(onComplete));
}

void MmgSnatchyNotesStage::Drop(int piece) {
    PuzzlePieces[piece]->PlayClick();
    const int slot = SlotFor(piece);
    const auto* shape = PuzzlePieces[piece]->Object().Get<Collider2D>();
    if (slot == -1 || !shape || PuzzlePieces[piece]->Turns() != 0) return;
    if (PuzzleSlots[slot]->Object().Need<Collider2D>().Touches(*shape)) Play(Join(slot));
}

Routine MmgSnatchyNotesStage::Join(int slot) {
    DragObjectPuzzleMG& piece = *PuzzleSlots[slot]->ObjectToWaitingFor();
    piece.SetClickable(false);
    piece.LieIn(PuzzleSlots[slot]->Object());
    _state.completionPuzzleSLots[slot] = true;
    RaiseStateUpdateEvent();
    co_return;
}

Routine MmgSnatchyNotesStage::Skip(bool) {
    ChangeTo(GetSolvedState());
    co_await Seconds(0.5f);
    CompleteIfWon();
}

Routine MmgSnatchyNotesStage::Farewell() {
    Tween::Fade(Board(), 0, 1).TiedTo(Object());
    co_return;
}

}  // namespace MG::SnatchyNote

REGISTER_COMPONENT(MG::SnatchyNote::DragObjectPuzzleMG);
REGISTER_COMPONENT(MG::SnatchyNote::DropZonePuzzleMG);
REGISTER_COMPONENT(MG::SnatchyNote::MmgSnatchyNotesStage);
REGISTER_COMPONENT(MG::SnatchyNote::HeldToLight);
