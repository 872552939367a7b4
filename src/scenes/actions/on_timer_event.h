#pragma once

#include "scenes/actions/action_list.h"
#include "scenes/actions/common_timer.h"

// Happens when its time is up. Only time that its object is switched on counts, and no pause; what is left is
// saved.
class OnTimerEvent final : public ActionList {
    BOOST_DESCRIBE_CLASS(OnTimerEvent, (ActionList), (), (), (_timerId, _durationSec, _timerTxt))

public:
    static constexpr double SAVE_TIMER_DELAY = 1;

    std::string TimerStateKey() const { return "timer_evt_" + std::to_string(_timerId); }
    double SecondsLeft() const;

    // Here it is only waited for; from elsewhere a hint leads to it.
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnTimerTick(double timeLeft);
    void OnTimerEnd();
    void Save() const;

    int _timerId = 0, _durationSec = 0;
    Ref<Text> _timerTxt;

    CommonTimer _timer;
    double _endTime = 0, _saveTime = 0;  // in game time
};
