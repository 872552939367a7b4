#pragma once

#include "core/settings.h"
#include "engine/routines/routine.h"

class SkeletonAnimator;

// The charges of the hint and the skip button. Used, they are empty, and fill again with time in play, as
// long as the game mode says. What the player sees of it leads: a button can be used once it has been seen to
// be full.
class SkipHintTimerManager {
public:
    static void InitAndSubscribe();  // as the profile has them

    static bool IsHintLoaded() { return s_hint.percent == 100; }
    static bool IsSkipLoaded() { return s_skip.percent == 100; }

    static void PlayPressedButtonClip(bool isSkip);  // it has been used
    static void RenewHintPercent() { Set(s_hint, 0); }
    static void RenewSkipPercent() { Set(s_skip, 0); }
    static void InstantHintLoad();  // where the button can be seen
    static void InstantSkipLoad();
    static bool IsSkipPressedAnimationPlaying();
    static void HandleAdditionalChargeAnimation(bool isForSkip, bool state);  // what is seen only while it fills

    // Fill them; run by the hint controller, and by the mini-game panel while it is out.
    static Routine HintTimer() { return Fill(s_hint); }
    static Routine SkipTimer() { return Fill(s_skip); }

private:
    struct Charge {
        const char* key;
        INTOPTIONS seconds;
        float percent, saved;
        bool isGettingReady;  // full in a moment: how long it takes no longer matters
    };
    static Routine Fill(Charge& charge);
    static bool Show(Charge& charge);            // on its button; true once that shows a full one
    static float Brim(const Charge& charge);     // the percentage from which on a button can be seen to get ready
    static float Seconds(const Charge& charge);  // from empty to full
    static void Set(Charge& charge, float percent);
    static void Complete(Charge& charge);
    static SkeletonAnimator* Figure(const Charge& charge);  // none while it can't be seen

    static inline Charge s_hint{"_hintPercent", INTOPTIONS::HINTTIME, 100, 100, false};
    static inline Charge s_skip{"_skipPercent", INTOPTIONS::SKIPTIME, 0, 0, false};
};
