#pragma once

#include "core/settings.h"
#include "engine/routines/routine.h"

// The charges of the hint and the skip button. Used, they are empty, and fill again with time in the game.
class SkipHintTimerManager {
public:
    static void InitAndSubscribe();  // as the profile has them

    static bool IsHintLoaded() { return s_hint.percent >= 100; }
    static bool IsSkipLoaded() { return s_skip.percent >= 100; }
    static float HintPercent() { return s_hint.percent; }
    static float SkipPercent() { return s_skip.percent; }

    static void PlayPressedButtonClip(bool isSkip);  // it has been used
    static void RenewSkipPercent();                  // empties it
    static bool IsSkipPressedAnimationPlaying() { return false; }
    static void HandleAdditionalChargeAnimation(bool /*isForSkip*/, bool /*state*/) {}

    // Fill them; run by the hint controller, and by the mini-game panel while it is out.
    static Routine HintTimer() { return Gather(s_hint); }
    static Routine SkipTimer() { return Gather(s_skip); }

private:
    struct Charge {
        const char* key;
        INTOPTIONS seconds;
        float percent;
    };
    static Routine Gather(Charge& charge);
    static void Save(const Charge& charge);

    static inline Charge s_hint{"_hintPercent", INTOPTIONS::HINTTIME, 100};
    static inline Charge s_skip{"_skipPercent", INTOPTIONS::SKIPTIME, 0};
};
