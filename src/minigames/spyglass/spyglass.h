#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class Slider;

// A lens that lies on a picture: what it shows is a larger copy below it, kept in its place.
class Magnifier final : public Component {
    BOOST_DESCRIBE_CLASS(Magnifier, (Component), (), (), (_picture, _enlarged))

protected:
    void OnLateUpdate() override;

private:
    Ref<SceneObject> _picture, _enlarged;
};

struct MmgAccuracyState : IMgStageState {
    List<float> Sliders;
    bool IsCompleted = false;
};
BOOST_DESCRIBE_STRUCT(MmgAccuracyState, (), (Sliders, IsCompleted))

// Two sliders aim. The hand isn't steady: each of them shakes what the other one has set.
class MmgAccuracy final : public StageShell<MmgAccuracyState> {
    BOOST_DESCRIBE_CLASS(MmgAccuracy, (StageShell<MmgAccuracyState>), (), (),
                         (_aim, _target, _sliderValues, _slidersMinMaxPositionRange, _sliders, _moveNoiseLevel,
                          _shootObj, _correctShotActionsSteps, _wrongShotActionsSteps))

public:
    using State = MmgAccuracyState;

    void Init() override;
    State GetDefaultState() override { return {{}, {_sliderValues.begin(), _sliderValues.end()}, false}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsCompleted; }
    Routine Skip(bool isChained) override;
    void SkipFarewell() override { ShowSteps(_correctShotActionsSteps); }

private:
    enum { Height, Side };  // what a slider sets

    void MoveSlider(int slider, float value);
    void SliderValueChange(int slider, bool isShaking);
    float PositionAt(int slider, float value) const;
    bool IsWinAimPosition() const;
    void MakeShot(PointerEventsHandler&);
    Routine Miss();
    void Hit();

    Ref<SceneObject> _aim, _target;  // of one parent
    List<int> _sliderValues;
    List<Vec2> _slidersMinMaxPositionRange = {{50, 200}, {50, 350}};
    List<Ref<Slider>> _sliders;
    float _moveNoiseLevel = 0.1f;  // at most, as a part of a slider's way
    Ref<PointerEventsHandler> _shootObj;
    StepList _correctShotActionsSteps, _wrongShotActionsSteps;

    Vec2 _aimPosition;  // where it is or is heading
    Tween _aiming;
    List<Subscription> _hears;
};
