#include "engine/base/clock.h"

void Clock::BeginFrame(float realSeconds) {
    ++_frame;
    _realDelta = realSeconds;
    _realNow += realSeconds;
    _now += Delta();
}
