#pragma once

#include "engine/base/service.h"

// The game's time. It moves only when the engine begins a frame, so a test turns it by hand.
class Clock : public Service<Clock> {
public:
    static constexpr float FixedDelta = 0.02f;

    void BeginFrame(float realSeconds);

    float Delta() const { return _realDelta * _scale; }  // of this frame, in game time: 0 while paused
    float RealDelta() const { return _realDelta; }       // of this frame, whatever the scale
    double Now() const { return _now; }                  // game time since the start
    double RealNow() const { return _realNow; }
    long Frame() const { return _frame; }

    // Whether time passes by itself, as in the running game. While it is turned by hand, work on other
    // threads is waited for, so that it takes the same number of frames every time.
    bool IsLive() const { return _isLive; }
    void SetLive(bool live) { _isLive = live; }

    float Scale() const { return _scale; }
    void SetScale(float scale) { _scale = scale; }

private:
    float _realDelta = 0, _scale = 1;
    double _now = 0, _realNow = 0;
    long _frame = 0;
    bool _isLive = false;
};
