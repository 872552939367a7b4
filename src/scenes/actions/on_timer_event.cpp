#include "scenes/actions/on_timer_event.h"

#include "core/saving/saver_adapter.h"
#include "core/time_texts.h"
#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "scenes/actions/executor.h"

#include <algorithm>

// While time stands, there is always a moment left: what came then would lie over whatever has stopped it, or below.
double OnTimerEvent::SecondsLeft() const {
    constexpr double AMoment = 0.1;
    const double left = _endTime - Clock::Get().Now();
    return Clock::Get().Scale() > 0 ? left : std::max(left, AMoment);
}

std::vector<SceneObject*> OnTimerEvent::GetHintTarget(bool& isResetHint) {
    if (Object().IsActiveInHierarchy()) return {};
    return ActionList::GetHintTarget(isResetHint);
}

void OnTimerEvent::OnCreated() {
    _timer.Init([this] { return SecondsLeft(); });
    _timer.OnTick.Add(this, &OnTimerEvent::OnTimerTick);
    _timer.OnEnd.Add(this, &OnTimerEvent::OnTimerEnd);
}

void OnTimerEvent::OnEnabled() {
    if (IsDoneForGood()) return;
    const double now = Clock::Get().Now();
    const double left = SaverAdapter::GetFloat(TimerStateKey(), static_cast<float>(_durationSec));
    _endTime = now + left;
    _saveTime = now;
    if (left < 0)
        OnTimerEnd();
    else
        _timer.Start();
}

void OnTimerEvent::OnTimerTick(double timeLeft) {
    if (_timerTxt) _timerTxt->SetText(TimerMethods::ConvertSecondsToTimeString(static_cast<int>(timeLeft) % 3600));
    const double now = Clock::Get().Now();
    if (now - _saveTime <= SAVE_TIMER_DELAY) return;
    _saveTime = now;
    Save();
}

void OnTimerEvent::OnTimerEnd() {
    Save();
    if (!IsDoneForGood()) Executor::Execute(_actionSteps, Object());  // the player may have been faster
}

void OnTimerEvent::OnDisabled() {
    _timer.Stop();
    Save();
}

void OnTimerEvent::Save() const {
    SaverAdapter::SetFloat(TimerStateKey(), static_cast<float>(SecondsLeft()));
    SaverAdapter::Save();
}

REGISTER_COMPONENT(OnTimerEvent);
