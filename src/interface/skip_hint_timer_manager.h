#pragma once

#include "engine/routines/routine.h"

// The charges of the hint and the skip button. Used, they are empty, and fill again with time.
class SkipHintTimerManager {
public:
    static void InitAndSubscribe() {}
    static bool IsSkipLoaded() { return true; }
    static bool IsHintLoaded() { return true; }
    static void RenewSkipPercent() {}
    static void PlayPressedButtonClip(bool /*isSkip*/) {}
    static bool IsSkipPressedAnimationPlaying() { return false; }
    static Routine SkipTimer() { co_return; }  // charges; run by the mini-game panel
    static void HandleAdditionalChargeAnimation(bool /*isForSkip*/, bool /*state*/) {}
};
