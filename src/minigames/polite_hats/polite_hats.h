#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "kits/hold_stage.h"

namespace MG::Opensafe {

class MmgOpensafeSlider;

struct Dependency {
    Ref<MmgOpensafeSlider> Slider;  // follows
    float Multiplier = 1;           // that far
};

// A hat that is moved up and down. Some others move along.
class MmgOpensafeSlider final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgOpensafeSlider, (Component), (Dependencies), (), (_correctLights))

public:
    List<Dependency> Dependencies;
    Event<MmgOpensafeSlider&> OnPointerDownAction;

    void OnPointerDown(const PointerEvent&) override { OnPointerDownAction(*this); }
    bool SetActiveLightObjects(bool isActive);  // whether that is new

private:
    List<Ref<SceneObject>> _correctLights;
};
BOOST_DESCRIBE_STRUCT(Dependency, (), (Slider, Multiplier))

struct State : IMgStageState {
    List<float> OpensafeState;  // where each was let go
};
BOOST_DESCRIBE_STRUCT(State, (), (OpensafeState))

// How a slider that moves takes the others along. They don't pass it on.
struct Pull {
    int follower;
    float multiplier;
};
void MoveSlider(std::vector<float>& values, int slider, float to, const std::vector<Pull>& pulls, float highest);

class MmgOpensafeStage final : public HoldStage<State> {
    BOOST_DESCRIBE_CLASS(MmgOpensafeStage, (HoldStage<State>), (), (),
                         (_sliders, _countOfSliderValues, _stepHeight, _startState, _winState, _startDragSound,
                          _endDragSound, _correctLightsShowSound))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _startState}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void PutBack() override;

protected:
    State GetSolvedState() const override { return {{}, _winState}; }
    void Follow(int slider, Vec2 pointer) override;
    SceneObject* Swells(int slider) const override { return &_sliders[slider]->Object(); }
    Routine LetGo(int slider) override;

private:
    float Highest() const { return static_cast<float>(_countOfSliderValues - 1); }
    void Take(int slider);
    void ShowValues();
    void UpdateSlidersLights(bool isWithSound);

    List<Ref<MmgOpensafeSlider>> _sliders;
    int _countOfSliderValues = 5;
    float _stepHeight = 40;
    List<float> _startState, _winState;
    Asset<AudioClip> _startDragSound, _endDragSound, _correctLightsShowSound;

    List<float> _values;  // while one of them is moved
    List<float> _lowest;  // heights
    List<List<Pull>> _pulls;
    float _hold = 0;  // from the hat up to the pointer
    List<Subscription> _presses;
};

}  // namespace MG::Opensafe
