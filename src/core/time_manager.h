#pragma once

#include "engine/base/event.h"

// Stops and restarts the game's time, and all sound with it that doesn't ignore pauses. It is one switch:
// whoever lets go first lets the game go on for all.
class TimeManager {
public:
    static bool Pause() { return s_isPause; }
    static void SetPause(bool isPause);

    static float TimeScale() { return s_timeScale; }
    static void SetTimeScale(float timeScale);  // holds from the end of a pause on
    static void ActivateSlowTimeMode() { Step(-1); }
    static void ActivateFastTimeMode() { Step(1); }

    static inline Event<float> OnTimeScaleChanged;

private:
    static void Step(int by);

    static constexpr int Normal = 5;
    static inline bool s_isPause = false;
    static inline float s_timeScale = 1;
    static inline int s_currentTimeScaleMode = Normal;
};
