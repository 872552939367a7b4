#pragma once

#include "engine/base/list.h"
#include "kits/once_stage.h"
#include "minigames/dolls_house/events.h"
#include "minigames/dolls_house/screens.h"
#include "scenes/actions/action_step.h"

struct MgLabyrinthState : IMgStageState {
    List<bool> LabyrinthState;  // which events have happened
    int ScreenPage = 0;
};
BOOST_DESCRIBE_STRUCT(MgLabyrinthState, (), (LabyrinthState, ScreenPage))

// A house of several rooms, in which one thing leads to another.
class MgLabyrinthStage final : public OnceStage<MgLabyrinthState, &MgLabyrinthState::LabyrinthState> {
    BOOST_DESCRIBE_CLASS(MgLabyrinthStage, (OnceStage), (), (),
                         (_events, _resetSteps, _screensController, _resetAndSkipScreenMode, _blackScreen))

public:
    using State = MgLabyrinthState;
    enum class ResetAndSkipScreenMode { WithBlackScreen, WithCanvasGroupAlphaHideAndShow };
    BOOST_DESCRIBE_NESTED_ENUM(ResetAndSkipScreenMode, WithBlackScreen, WithCanvasGroupAlphaHideAndShow)

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnReset() override { _resetSteps.Show(); }
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;
    int Count() const override { return static_cast<int>(_events.size()); }
    bool WaitsFor(int event, int other) const override;
    Routine Do(int event) override;
    void ShowDone(int event, bool isDone) override;
    void ShowOpen(int event, bool isOpen) override { _events[event]->SetInput(isOpen); }

private:
    void SaveScreenPage(int screenPage);
    Tween Show(bool isVisible);

    List<Ref<AMgLabyrinthEvent>> _events;
    StepList _resetSteps;  // put back what the events' steps have changed
    Ref<MgLabyrinthScreensController> _screensController;
    ResetAndSkipScreenMode _resetAndSkipScreenMode = ResetAndSkipScreenMode::WithBlackScreen;
    Ref<CanvasGroup> _blackScreen;

    List<Subscription> _plays;

    bool _isBrokenOff = false;  // the steps of an event, by whoever has shut the close-up
};
