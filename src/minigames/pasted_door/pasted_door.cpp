#include "minigames/pasted_door/pasted_door.h"

#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/in_front.h"

namespace MG::WhosNext {

// ---- the scraps

void MgWhosNextPuzzleStage::Init() {
    for (const auto& group : {_puzzlesGroup, _puzzlesInPlaceGroup}) Appear(ObjectOf(*group));
    for (const auto& puzzle : _puzzles) {
        puzzle->Init();
        puzzle->SetId(static_cast<int>(_targets.size()));
        _targets.emplace_back(puzzle->TargetCollider());
        SceneObject &scrap = puzzle->Object(), &loose = ObjectOf(*_puzzlesGroup);  // where it comes home to
        if (scrap.Parent() != &loose) scrap.SetParent(&loose);
    }
    BringInFront(std::vector{_puzzlesGroup, _puzzlesInPlaceGroup}, _targets);
    Base::Init();
}

void MgWhosNextPuzzleStage::Show(PuzzleImage& piece, int slot) {
    piece.Object().SetParent(&ObjectOf(slot == -1 ? *_puzzlesGroup : *_puzzlesInPlaceGroup));
    piece.SetClickable(slot == -1);
    Base::Show(piece, slot);
}

Routine MgWhosNextPuzzleStage::Settle(PuzzleImage& piece, int slot) {
    if (slot == -1 && !piece.SnapsBack()) co_return;
    if (slot != -1) PlayIfSet(_correctDropSfx);
    co_await Base::Settle(piece, slot);
}

Routine MgWhosNextPuzzleStage::Skip(bool) {
    PlayIfSet(_correctDropSfx);
    co_await FlyToSolved(FlightTime());
}

// ---- the note

void MgWhosNextNote::OnCreated() { _canvasGroup->SetAlpha(0); }

void MgWhosNextNote::OnPointerClick(const PointerEvent&) {
    if (!_isVisible) {
        StartRoutine(Appear());
        return;
    }
    SetClickable(false);
    _completeStepObject->SetActive(true);
}

Routine MgWhosNextNote::Appear() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    if (_pointerEnterHandler) _pointerEnterHandler->SetEnabled(false);
    co_await Tween::Fade(_canvasGroup, 1, 0.5f);
    _isVisible = true;
}

void MgWhosNextNote::SetClickable(bool isClickable) { _canvasGroup->SetBlocksRaycasts(isClickable); }

}  // namespace MG::WhosNext

REGISTER_COMPONENT(MG::WhosNext::MgWhosNextPuzzleStage);
REGISTER_COMPONENT(MG::WhosNext::MgWhosNextNote);
