#pragma once

#include "engine/base/event.h"

// Stops and restarts the game's time, and all sound with it that doesn't ignore pauses. It is one switch:
// whoever lets go first lets the game go on for all.
class TimeManager {
public:
    static bool Pause() { return s_isPause; }
    static void SetPause(bool isPause);

    // Whoever leads to another place keeps one: until it is dropped nobody can stop the time, or the player would
    // stay behind the cover for good. A pause that is wanted meanwhile begins then.
    class Journey {
    public:
        Journey() { SetPace(1); }
        Journey(const Journey&) = delete;
        ~Journey() { SetPace(0); }
        void SetPace(float pace);  // how much faster than usual time goes by
    };

    static float TimeScale() { return s_timeScale; }
    static void SetTimeScale(float timeScale);  // holds from the end of a pause on
    static void ActivateSlowTimeMode() { Step(-1); }
    static void ActivateFastTimeMode() { Step(1); }

    static inline Event<float> OnTimeScaleChanged;

private:
    static void Apply();
    static void Step(int by);

    static constexpr int Normal = 5;
    static inline bool s_isPause = false;
    static inline float s_journeyPace = 0;  // 0: nobody is on the way
    static inline float s_timeScale = 1;
    static inline int s_currentTimeScaleMode = Normal;
};
