#include "kits/drag_presses_both.h"

#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "kits/stages/stage_controller_base.h"

void DragPressesBoth::OnEnabled() {
    _unlocks = InputLock::Get().Changed.Listen([this](bool isHeld) { _isEarly &= isHeld; });
}

void DragPressesBoth::Tell(const SceneObject& piece, WhatIsPicked whatIsPicked) {
    if (auto* drags = piece.GetInParents<DragPressesBoth>()) drags->_whatIsPicked = std::move(whatIsPicked);
}

// A press may lock the input by itself, so what counts is how it was before. One that comes too early is taken up
// once the lock has fallen; if it has ended by then, all of it is repeated.
void DragPressesBoth::OnUpdate() {
    const Input& input = Input::Get();
    const bool wasLocked = std::exchange(_isLocked, InputLock::Get().IsHeld());
    const SceneObject* wasPicked = std::exchange(_picked, _whatIsPicked ? _whatIsPicked() : nullptr);
    if (input.WasPressed()) {
        _pressed = PieceUnderPointer();
        _isEarly = wasLocked;
        _pickedBefore = wasPicked;
    }
    if (!input.WasReleased() || _isEarly) return;
    const Ref<SceneObject> first = std::exchange(_pressed, nullptr), second = PieceUnderPointer();
    const bool wasLetGo = _pickedBefore && first == _pickedBefore;
    if (_pickedBefore && !wasLetGo) return;  // the press alone has brought those two together
    if (first && second && first != second) StartRoutine(PressBoth(first, second, wasLetGo));
}

SceneObject* DragPressesBoth::PieceUnderPointer() const {
    SceneObject* object = Pointer::Get().HitAt(Input::Get().Position());
    while (object && !object->Get<IPointerDown>() && !object->Get<IPointerClick>()) object = object->Parent();
    return object && object != &Object() && object->IsWithin(Object()) ? object : nullptr;
}

// What listens for whole clicks hasn't heard of the first press yet. To all others it was one, which let the piece go
// if it had been picked, or sees only now that it was a drag. The second waits until the first has been answered, and
// nothing comes between them.
Routine DragPressesBoth::PressBoth(Ref<SceneObject> first, Ref<SceneObject> second, bool wasLetGo) {
    auto* stage = first->GetInParents<AMgStageControllerBase>();
    auto* picks = dynamic_cast<IPicksPieces*>(stage);
    const Until atRest{[stage] { return !stage || !stage->IsBusy(); }};
    const bool hasHeard = first->Get<IPointerDown>();
    if (picks && !hasHeard) picks->DropSelection();
    const InputLock::Token lock = InputLock::Get().Take(&lock);
    co_await NextFrame();
    co_await atRest;
    if (first && (!hasHeard || wasLetGo || (picks && !picks->HasPicked()))) Press(*first);
    co_await atRest;
    if (second) Press(*second);
}

void DragPressesBoth::Press(SceneObject& piece) {
    Pointer::Get().Send(piece, &IPointerDown::OnPointerDown);
    Pointer::Get().Send(piece, &IPointerClick::OnPointerClick);
}

REGISTER_COMPONENT(DragPressesBoth);
