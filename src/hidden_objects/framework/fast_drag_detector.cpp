#include "hidden_objects/framework/fast_drag_detector.h"

#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/draggable_objects_controller.h"
#include "scenes/actions/executor.h"

#include <algorithm>

Routine HOFastDragDetectorController::Tracking() {
    for (_detectorValue = 0; _detectorValue < 100; co_await NextFrame()) Measure();

    if (DraggableObjectsController::Instance) DraggableObjectsController::Instance->ExecuteEarlyStopDrag();
    Executor::Execute(_onDetectSteps, nullptr, [self = Ref<HOFastDragDetectorController>(this)] {
        if (self) self->StartRoutine(self->Tracking());
    });
}

void HOFastDragDetectorController::Measure() {
    _detectorValue -= Clock::Get().Delta() * _decreaseSpeed;
    const DraggableObjectBase* dragged = DraggableObjectsController::IsDraggingNow()
                                             ? DraggableObjectsController::Instance->CurrentDraggableObject()
                                             : nullptr;
    // How far it went itself: a finger that taps is here and there at once, and the thing follows in its own time.
    const auto* component = dynamic_cast<const Component*>(dragged);
    const Vec2 position = component ? Vec2(component->Object().Position()) : Vec2();
    if (dragged && dragged == _currentDraggableObject)
        _detectorValue += (position - _currentDraggableObjectPosition).Length() * _increaseByMovingSpeed;
    _currentDraggableObject = dragged;
    _currentDraggableObjectPosition = position;
    _detectorValue = std::max(0.0f, _detectorValue);
    if (_valueIndicatorImage) _valueIndicatorImage->SetFillAmount(_detectorValue / 100);
}

REGISTER_COMPONENT(HOFastDragDetectorController);
