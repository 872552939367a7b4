/*
 * Merges three shared static values, the pause, a journey's pace and the chosen time scale, into
 * one clock scale, which Apply sets before it tells the listeners and the sound.
 */
#include "core/time_manager.h"

#include "engine/base/clock.h"
#include "engine/sound/sound.h"

#include <algorithm>
#include <cmath>

void TimeManager::SetPause(bool isPause) {
    s_isPause = isPause;
    Apply();
}

void TimeManager::Journey::SetPace(float pace) {
    s_journeyPace = pace;
    Apply();
}

void TimeManager::Apply() {
    const bool isStanding = s_isPause && s_journeyPace == 0;
    // A pace below 1 counts as 1: time scale 2 gives 2 without a journey and 6 at pace 3.
    Clock::Get().SetScale(isStanding ? 0 : s_timeScale * std::max(s_journeyPace, 1.0f));
    OnTimeScaleChanged(Clock::Get().Scale());
    Sound::Get().SetPaused(isStanding);
}

void TimeManager::SetTimeScale(float timeScale) {
    s_currentTimeScaleMode = Normal;
    s_timeScale = timeScale;
    if (!s_isPause) Apply();
}

// From 1/32 to 32, by halves and doubles.
void TimeManager::Step(int by) {
    const int mode = std::clamp(s_currentTimeScaleMode + by, 0, 2 * Normal);
    SetTimeScale(std::exp2(static_cast<float>(mode - Normal)));
    // Comes after SetTimeScale, which puts the mode back to Normal.
    s_currentTimeScaleMode = mode;
}
