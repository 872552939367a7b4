#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sorted_drawable.h"
#include "kits/dials_stage.h"
#include "minigames/light_waves/wave_line.h"
#include "scenes/pointer_events_handler.h"

class LineRenderer;

namespace MG::SubdueGhoul {

class SinewaveLineOld final : public WaveLine {
    BOOST_DESCRIBE_CLASS(SinewaveLineOld, (WaveLine), (), (),
                         (_waveAmplitude, _waveFrequency, _amplitudeOffset, _frequencyOffset))

public:
    void SetAmplitude(float value, bool useAnim);
    void SetFrequency(float value, bool useAnim);

protected:
    float Amplitude(float) const override { return _waveAmplitude; }
    float Frequency() const override { return _waveFrequency; }

private:
    void Change(float SinewaveLineOld::*value, Tween& change, float to, bool useAnim);

    float _waveAmplitude = 1, _waveFrequency = 0.1f;
    float _amplitudeOffset = 0.4f, _frequencyOffset = 0.05f;  // that of step 0
    Tween _amplitudeChange, _frequencyChange;
};

// The water whose surface is the line beside it.
class Water final : public SortedDrawable {
    BOOST_DESCRIBE_CLASS(Water, (SortedDrawable), (), (), (_bottom, _shallow, _deep))

public:
    void Draw(Painter& painter) override;

private:
    float _bottom = 0;
    Color _shallow, _deep;
};

// Rides on the water: it goes up and down with the surface and leans with it.
class Floating final : public Component {
    BOOST_DESCRIBE_CLASS(Floating, (Component), (), (), (_surface))

protected:
    void OnLateUpdate() override;

private:
    Ref<LineRenderer> _surface;
};

struct StepsState : IMgStageState {
    int Amplitude = 0, Frequency = 0;
};
BOOST_DESCRIBE_STRUCT(StepsState, (), (Amplitude, Frequency))

// Height and length of a wave are changed step by step until it is like another one.
class MgSubdueGhoulOld final : public DialsStage<StepsState> {
    BOOST_DESCRIBE_CLASS(MgSubdueGhoulOld, (DialsStage<StepsState>), (), (),
                         (_addAmplitudeBtn, _subAmplitudeBtn, _addFrequencyBtn, _subFrequencyBtn, _amplitudeClickAdd,
                          _frequencyClickAdd, _sineWaveRenderer, _sineWaveTargetRenderer, _stepsCount, _amplitudeStep,
                          _frequencyStep, _defaultAmplitudeStep, _defaultFrequencyStep, _targetAmplitudeStep,
                          _targetFrequencyStep, _stepSound))

public:
    void Init() override;
    StepsState GetDefaultState() override { return {{}, _defaultAmplitudeStep, _defaultFrequencyStep}; }
    void UpdateState(const StepsState& state) override;
    bool IsValid(const StepsState& state) const override;
    bool IsBusy() const override { return _winAnimation.IsRunning() || DialsStage::IsBusy(); }
    Routine Skip(bool isChained) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }  // the wave runs on into the new one

protected:
    enum Dial { AmplitudeDial, FrequencyDial };

    std::vector<int> Targets() const override { return {_targetAmplitudeStep, _targetFrequencyStep}; }
    int Value(int dial) const override { return dial == AmplitudeDial ? _state.Amplitude : _state.Frequency; }
    void SetValue(int dial, int value) override;
    int Count(int) const override { return _stepsCount; }
    bool LocksInput() const override { return false; }
    Routine ShowTurn(int dial, int steps) override;
    void Judge() override;

private:
    void OnClick(Dial dial, int steps);
    void ShowWave(SinewaveLineOld& line, int amplitude, int frequency);
    Routine PlayWinAnimation();

    Ref<PointerEventsHandler> _addAmplitudeBtn, _subAmplitudeBtn, _addFrequencyBtn, _subFrequencyBtn;
    Ref<Tintable> _amplitudeClickAdd, _frequencyClickAdd;
    Ref<SinewaveLineOld> _sineWaveRenderer, _sineWaveTargetRenderer;
    int _stepsCount = 0;
    float _amplitudeStep = 0, _frequencyStep = 0;
    int _defaultAmplitudeStep = 0, _defaultFrequencyStep = 0, _targetAmplitudeStep = 0, _targetFrequencyStep = 0;
    Asset<AudioClip> _stepSound;

    List<Subscription> _presses;
    Flash _amplitudeFlash, _frequencyFlash;
    RoutineHandle _winAnimation;
};

}  // namespace MG::SubdueGhoul
