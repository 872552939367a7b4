#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "kits/meter.h"
#include "kits/stages/of_the_moment.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

#include <algorithm>

struct MgBattlewithghostsneararchItem {
    Ref<Tintable> ItemToClick;
    Ref<Tintable> WrongItemAdd;    // flashes on it
    Ref<Tintable> CorrectPairAdd;  // glows on its partner
};

// Two rings that turn against each other. Things on the outer one have partners on the inner one.
class MgBattlewithghostsneararchLap final : public Component {
    BOOST_DESCRIBE_CLASS(MgBattlewithghostsneararchLap, (Component), (OnItemClick), (),
                         (_innerCircle, _outerCircle, _lapWinSteps, _lapResetSteps, _progressBar))

public:
    void OnItemClick(SceneObject& clickedItem);  // for the buttons of the outer ring
    Event<int> OnItemPressed;

    void Init(float tweenDuration);
    int ItemsCount() const { return static_cast<int>(_items.size()); }

    void UpdateState(const std::vector<int>& state);
    void SetStartAngles(float possibleGap);
    void Rotate(float degrees);  // the inner ring; the outer one goes the other way
    float Apart() const;         // in degrees, by the shorter way
    bool IsLinedUp(float possibleGap) const;
    void LoadLapAsFinished();
    void Reset();

    Routine Appear();
    Routine ShowWrong(int item);
    Routine ShowFound(int item);
    Routine PlayWinSteps();

private:
    void ShowProgress(bool isAnimated);

    Ref<SceneObject> _innerCircle, _outerCircle;
    StepList _lapWinSteps, _lapResetSteps;
    Ref<MgProgressBar> _progressBar;

    List<MgBattlewithghostsneararchItem> _items;
    float _tweenDuration = 0;
    int _progressValue = 0;
};

struct MgBattlewithghostsneararchState : IMgStageState {
    List<int> CurrentLapItems;  // 1: found
    int CurrentLapIndex = 0;
};
BOOST_DESCRIBE_STRUCT(MgBattlewithghostsneararchState, (), (CurrentLapItems, CurrentLapIndex))

// A press counts while the rings stand alike. A wrong one begins the lap anew.
class MgBattlewithghostsneararchStage final : public StageShell<MgBattlewithghostsneararchState>,
                                              public IMgOfTheMoment {
    BOOST_DESCRIBE_CLASS(MgBattlewithghostsneararchStage, (StageShell<MgBattlewithghostsneararchState>), (), (),
                         (_fullCircleTime, _possibleGap, _slowness, _laps, _correctClickAudio, _wrongClickAudio))

public:
    using State = MgBattlewithghostsneararchState;

    void Init() override;
    State GetDefaultState() override { return {.CurrentLapItems = NewLap(0)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void OnReset() override;
    bool CheckWin() override { return _state.CurrentLapIndex == Count(); }
    Routine Skip(bool isChained) override;

protected:
    bool HasGrowingLists() const override { return true; }
    float FadeTime() const override { return TWEEN_DURATION; }
    Routine Run() override;

private:
    static constexpr float TWEEN_DURATION = 0.4f;

    int Count() const { return static_cast<int>(_laps.size()); }
    std::vector<int> NewLap(int lap) const { return std::vector<int>(_laps[lap]->ItemsCount()); }

    bool IsAllFound() const { return std::ranges::count(_state.CurrentLapItems, 0) == 0; }

    float Haste(const MgBattlewithghostsneararchLap& lap) const;
    void OnItemClick(int item);
    Routine Click(int item);
    Routine SetNextLap();

    float _fullCircleTime = 20, _possibleGap = 10;
    float _slowness = 1;  // so many times slower they turn while they stand alike
    List<Ref<MgBattlewithghostsneararchLap>> _laps;
    Asset<AudioClip> _correctClickAudio, _wrongClickAudio;
};
