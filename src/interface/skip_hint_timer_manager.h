#pragma once

#include "engine/routines/routine.h"

// The charges of the hint and the skip button. Used, they are empty, and fill again with time.
class SkipHintTimerManager {
public:
    static void InitAndSubscribe();
    static bool IsSkipLoaded() { return true; }
    static bool IsHintLoaded() { return s_hintPercent >= 100; }
    static float HintPercent() { return s_hintPercent; }
    static void RenewSkipPercent() {}
    static void PlayPressedButtonClip(bool isSkip);
    static bool IsSkipPressedAnimationPlaying() { return false; }
    static Routine HintTimer();                // charges; run by the hint controller
    static Routine SkipTimer() { co_return; }  // charges; run by the mini-game panel
    static void HandleAdditionalChargeAnimation(bool /*isForSkip*/, bool /*state*/) {}

private:
    static void SaveHintPercent();
    static inline float s_hintPercent = 100;
};
