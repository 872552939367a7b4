#pragma once

#include "hidden_objects/classic/ho_stage_with_task_panel.h"
#include "hidden_objects/classic/ritual/ho_ritual_views.h"
#include "scenes/actions/action_step.h"

class Text;

namespace HOSystem::HoRitual {

// The end of a duel: one task at a time, against the clock.
class HoRitualStage2Controller final : public HOStageWithTaskPanel {
    BOOST_DESCRIBE_CLASS(HoRitualStage2Controller, (HOStageWithTaskPanel), (), (),
                         (_timerGroup, _timerTxt, _enemyHealthView, _timerSeconds, _firstDeadlineSeconds,
                          _firstDeadlineActionList, _finalDeadlineActionList))

public:
    void Init(StagedHOController& controller) override;
    void LoadStage() override;
    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void UpdateInputs() override;
    void WinStage(Callback functionEnd) override;
    void OnHOClose() override;

protected:
    std::vector<std::string> AvailableTasks() const override;  // the present one
    void CompleteInPanel(const HOTask& task, bool isWithAnimation) override;

private:
    static constexpr int SAVE_TIMER_DELAY = 1;

    const HOTask* CurrentTask() const;
    void ShowCurrentTask();
    void ShowThings(bool areVisible) const;

    Routine RunDown();
    Routine PassDeadline();
    Routine Lose();
    void ShowTime() const;
    void StoreTime() const;
    std::string TimerStateKey() const;

    Ref<CanvasGroup> _timerGroup;
    Ref<Text> _timerTxt;
    Ref<HoRitualHealthView> _enemyHealthView;
    int _timerSeconds = 0, _firstDeadlineSeconds = 0;
    StepList _firstDeadlineActionList, _finalDeadlineActionList;

    float _timerRemainSeconds = 0;
    RoutineHandle _clock;
};

}  // namespace HOSystem::HoRitual
