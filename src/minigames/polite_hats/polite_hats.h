#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/ui/slider.h"
#include "kits/stages/stage_shell.h"

namespace MG::Opensafe {

class MmgOpensafeSlider;

struct Dependency {
    Ref<MmgOpensafeSlider> Slider;  // follows
    float Multiplier = 1;           // that far
};

// Lies on a slider. Some others move along with it, and lights are on while it is right.
class MmgOpensafeSlider final : public Component, public IPointerDown, public IPointerUp {
    BOOST_DESCRIBE_CLASS(MmgOpensafeSlider, (Component), (Dependencies), (),
                         (_correctLights, _startDragSound, _endDragSound, _correctLightsShowSound,
                          _correctLightsHideSound))

public:
    List<Dependency> Dependencies;
    Event<> OnPointerDownAction, OnPointerUpAction;

    ::Slider& Slider() const { return Object().Need<::Slider>(); }

    void Init();
    void PutStraight();                     // its handle, at the angle that the scene gives it
    void Swell(float size, float seconds);  // while it is held, or a finger would see nothing
    void Nod(float degrees);

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void SetActiveLightObjects(bool isActive, bool isWithSound);

private:
    List<Ref<SceneObject>> _correctLights;
    SoundList _startDragSound, _endDragSound, _correctLightsShowSound, _correctLightsHideSound;

    Ref<SceneObject> _handle;
    float _angle = 0;  // as the scene has it
    bool _isWasCorrectInPastTime = false;
};
BOOST_DESCRIBE_STRUCT(Dependency, (), (Slider, Multiplier))

struct State : IMgStageState {
    List<float> OpensafeState;  // where each was let go
};
BOOST_DESCRIBE_STRUCT(State, (), (OpensafeState))

// A safe opens when each of its sliders has been let go near its own value.
class MmgOpensafeStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgOpensafeStage, (StageShell<State>), (), (),
                         (_sliders, _countOfSliderValues, _isRoundAfterDrop, _valueDeltaForWin, _moveAnimationTime,
                          _greeting, _startState, _winState))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _startState}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void PutBack() override { UpdateState(_state); }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State&) override { return Jump(); }  // nothing fades

private:
    float Highest() const { return static_cast<float>(_countOfSliderValues - 1); }
    bool IsRight(int slider, float value) const;
    void Greet(int slider) const;
    void OnSliderValueChanged(int slider);
    void OnSliderFinishMove();
    void UpdateSlidersLights(bool isWithSound);
    static Routine Jump() { co_return; }

    List<Ref<MmgOpensafeSlider>> _sliders;
    int _countOfSliderValues = 5;
    bool _isRoundAfterDrop = true;
    float _valueDeltaForWin = 0.5f;   // closer than that is right
    float _moveAnimationTime = 0.2f;  // after a skip
    float _greeting = 0;  // degrees by which one that is only pressed nods, and with it those who follow; 0: none
    List<float> _startState{0, 0, 0, 0}, _winState{2, 2, 2, 2};

    List<float> _told;  // the value of each when the others last moved along
    List<Subscription> _hears;
};

}  // namespace MG::Opensafe
