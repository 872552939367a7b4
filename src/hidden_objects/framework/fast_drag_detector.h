#pragma once

#include "engine/objects/component.h"
#include "scenes/actions/action_step.h"

class DraggableObjectBase;
class Fillable;

// Wants things to be dragged gently. Haste fills a gauge, rest empties it; when it is full, the thing slips from the
// player's hand, and something happens.
class HOFastDragDetectorController final : public Component {
    BOOST_DESCRIBE_CLASS(HOFastDragDetectorController, (Component), (), (),
                         (_increaseByMovingSpeed, _decreaseSpeed, _valueIndicatorImage, _onDetectSteps))

public:
    Routine Tracking();

protected:
    void OnStarted() override { StartRoutine(Tracking()); }

private:
    void Measure();

    float _increaseByMovingSpeed = 0.1f;  // for each unit that it moves
    float _decreaseSpeed = 10;            // in a second
    Ref<Fillable> _valueIndicatorImage;
    StepList _onDetectSteps;

    float _detectorValue = 0;  // full at 100
    const DraggableObjectBase* _currentDraggableObject = nullptr;
    Vec2 _currentDraggableObjectPosition;  // a frame before
};
