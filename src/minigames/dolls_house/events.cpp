#include "minigames/dolls_house/events.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/pointer_input.h"

RoutineHandle AMgLabyrinthEvent::ExecuteCompleteSteps() {
    return _running = Executor::Execute(_completeSteps, Object());
}

// They may still run since the house was left.
void AMgLabyrinthEvent::LoadCompleteSteps() {
    _running.Stop();
    _completeSteps.Show();
}

void AMgLabyrinthEvent::UndoCompleteSteps() {
    _running.Stop();
    _completeSteps.Undo();
}

// ---- a click

void MgLabyrinthEventClickObject::SetInput(bool isOpen) { SetInputStepMethods::SetInput(Object(), isOpen); }

void MgLabyrinthEventClickObject::OnPointerDown(const PointerEvent&) {
    if (_eventClick)
        _eventClick->OnPlayed(*_eventClick);
    else
        Report::Warning(Object().Path() + " belongs to no event");
}

// ---- a thing that belongs somewhere

void MgLabyrinthEventDragDropZone::SetInput(bool isOpen) { SetInputStepMethods::SetInput(Object(), isOpen); }

void MgLabyrinthEventDragDrop::SetInput(bool isOpen) {
    _dragObject->SetInput(isOpen);
    _dropZone->SetInput(isOpen);
}

void MgLabyrinthEventDragDropObject::Init(MgLabyrinthEventDragDrop& event) { _eventDragDrop = event; }
void MgLabyrinthEventDragDropObject::SetInput(bool isOpen) {
    CanvasGroup::Of(Object()).SetBlocksRaycasts(isOpen);  // its picture may lie below it
    SetInputStepMethods::SetInput(Object(), isOpen);
}

void MgLabyrinthEventDragDropObject::OnPointerDown(const PointerEvent&) {
    if (DraggableObjectsController::IsDraggingNow()) return;
    SceneObject& object = Object();
    _startLocalPosition = object.LocalPosition();
    _startLocalScale = object.LocalScale();
    _startLocalRotation = object.LocalAngle();
    _onTop.emplace(object);
    if (_isChangeScaleAndRotationWhileDrag) {
        object.SetLocalScale(_whileDragLocalScale);
        object.SetLocalAngle(_whileDragLocalRotation);
    }
    ShowOthers(false);
    PlayOwnOr(_startDragSound, CommonSounds::ho_drag_start);
    DraggableObjectsController::StartDrag(*this);
}

void MgLabyrinthEventDragDropObject::StopDrag() {
    const bool isRight =
        DraggableObjectsController::IsGameObjectsIntersects(&Object(), &_eventDragDrop->DropZone().Object());
    GoBack();
    if (!isRight) return PlayOwnOr(_wrongDropSound, CommonSounds::wrong_apply);
    PlayIfSet(_correctDropSound);
    _eventDragDrop->OnPlayed(*_eventDragDrop);
}

void MgLabyrinthEventDragDropObject::GoBack() {
    _onTop.reset();
    Object().SetLocalPosition(_startLocalPosition);
    Object().SetLocalScale(_startLocalScale);
    Object().SetLocalAngle(_startLocalRotation);
    ShowOthers(true);
}

void MgLabyrinthEventDragDropObject::ShowOthers(bool areVisible) const {
    for (const auto& object : _disableWhileDraggingObjects)
        if (object) object->SetActive(areVisible);
}

REGISTER_COMPONENT(MgLabyrinthEventClickObject);
REGISTER_COMPONENT(MgLabyrinthEventClick);
REGISTER_COMPONENT(MgLabyrinthEventDragDropZone);
REGISTER_COMPONENT(MgLabyrinthEventDragDropObject);
REGISTER_COMPONENT(MgLabyrinthEventDragDrop);
