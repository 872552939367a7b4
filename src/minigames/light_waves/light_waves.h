#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "minigames/light_waves/value_controls.h"

namespace MG::SubdueGhoul {

class SinewaveLine final : public WaveLine {
    BOOST_DESCRIBE_CLASS(SinewaveLine, (WaveLine), (), (), ())

public:
    void SetParameter(int index, float value, bool useAnim);

protected:
    float Amplitude(float x) const override { return _parameters[1] * (1 - _parameters[2] * (1 + std::abs(x))); }
    float Frequency() const override { return _parameters[0]; }

private:
    List<float> _parameters{0, 0, 0};  // frequency, amplitude, how much thinner it gets towards its ends
    List<Tween> _changes{{}, {}, {}};
};

struct ParameterData {
    Vec2 MinMax;
    float Target = 0, Default = 0, ValueErrorRange = 0;
    Ref<AValueControl> Control;
};
BOOST_DESCRIBE_STRUCT(ParameterData, (), (MinMax, Target, Default, ValueErrorRange, Control))

struct State : IMgStageState {
    List<float> Parameters;
};
BOOST_DESCRIBE_STRUCT(State, (), (Parameters))

// A wave is brought into the form of another one. The nearer it comes, the clearer is what both carry.
class MgSubdueGhoul final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgSubdueGhoul, (StageShell<State>), (), (),
                         (_parameters, _sineWaveRenderer, _sineWaveTargetRenderer, _view))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    bool IsBusy() const override { return _winAnimation.IsRunning(); }
    Routine Skip(bool isChained) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }  // the wave runs on into the new one

protected:
    void SetOpen(bool isOpen) override;

private:
    void OnParameterChanged(AValueControl& control, float value);
    void ShowView(float seconds);
    Routine PlayWinAnimation();

    List<ParameterData> _parameters;  // at most three, in the order of the line's
    Ref<SinewaveLine> _sineWaveRenderer, _sineWaveTargetRenderer;
    Ref<CanvasGroup> _view;  // may be missing
    RoutineHandle _winAnimation;
};

}  // namespace MG::SubdueGhoul
