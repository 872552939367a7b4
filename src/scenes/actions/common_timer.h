#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>

class Text;

// Counts down to a moment that its owner knows of: it asks how long that still is, and tells it on. The
// farther the end, the seldomer it asks. It goes on in a pause and when the scene changes.
class CommonTimer {
public:
    using SecondsLeftFunc = std::function<double()>;

    Event<double> OnTick;  // with the seconds left, 0 at the end
    Event<> OnEnd;

    ~CommonTimer() { Stop(); }
    void Init(SecondsLeftFunc secondsLeft) { SetSecondsLeftFunc(std::move(secondsLeft)); }  // before anything else
    void SetSecondsLeftFunc(SecondsLeftFunc secondsLeft);                                   // ticks if it runs
    void Start();  // from the beginning, with a first tick at once
    void Restart() { Start(); }
    void Resume();  // unless it runs
    void Stop();
    float ForceTick();  // gives the seconds until the next one, 0 at the end
    bool IsActive() const { return _isActive; }

    static float CalcUpdateTime(double secondsLeft);

private:
    static Routine GoOn(CommonTimer& timer, float updateTime);

    SecondsLeftFunc _secondsLeft;
    bool _isActive = false;
    RoutineHandle _ticking;
};

// Shows how long its object has been switched on, in game time.
class TimerView final : public Component {
    BOOST_DESCRIBE_CLASS(TimerView, (Component), (), (), (_timerText, _format, _frequency))

protected:
    void OnEnabled() override { StartRoutine(Count()); }

private:
    Routine Count();

    Ref<Text> _timerText;
    std::string _format = "mm\\:ss";  // see TimerMethods::Format
    float _frequency = 1;             // seconds until the next second is counted
};
