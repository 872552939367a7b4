#include "scenes/actions/common_timer.h"

#include "core/time_texts.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "scenes/actions/executor.h"

void CommonTimer::SetSecondsLeftFunc(SecondsLeftFunc secondsLeft) {
    _secondsLeft = std::move(secondsLeft);
    if (_isActive) ForceTick();
}

void CommonTimer::Start() {
    Stop();
    Resume();
}

void CommonTimer::Resume() {
    if (_isActive) return;
    _isActive = true;
    const float updateTime = ForceTick();
    if (updateTime > 0 && _isActive) _ticking = Executor::Host(GoOn(*this, updateTime));
}

void CommonTimer::Stop() {
    _isActive = false;
    _ticking.Stop();
}

Routine CommonTimer::GoOn(CommonTimer& timer, float updateTime) {
    while (true) {
        co_await RealSeconds(updateTime);
        updateTime = timer.ForceTick();
    }
}

// Whoever hears of it may start or destroy the timer, so nothing of it is touched after that.
float CommonTimer::ForceTick() {
    const double secondsLeft = std::max(0.0, _secondsLeft());
    const bool isOver = secondsLeft < 0.001;
    if (isOver) Stop();
    const auto end = OnEnd.Snapshot();
    OnTick(isOver ? 0 : secondsLeft);
    if (!isOver) return CalcUpdateTime(secondsLeft);
    end();
    return 0;
}

// Short steps begin a little before the shown time becomes finer.
float CommonTimer::CalcUpdateTime(double secondsLeft) {
    constexpr double Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
    if (secondsLeft >= Day + Hour) return 3600;
    return secondsLeft >= Hour + Minute ? 30 : 0.5f;
}

Routine TimerView::Count() {
    for (int seconds = 0;; ++seconds) {
        if (_timerText) _timerText->SetText(TimerMethods::Format(seconds, _format));
        co_await Seconds(_frequency);
    }
}

REGISTER_COMPONENT(TimerView);
