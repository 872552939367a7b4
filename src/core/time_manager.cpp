#include "core/time_manager.h"

#include "engine/base/clock.h"
#include "engine/sound/sound.h"

#include <cmath>

void TimeManager::SetPause(bool isPause) {
    s_isPause = isPause;
    Clock::Get().SetScale(isPause ? 0 : s_timeScale);
    OnTimeScaleChanged(Clock::Get().Scale());
    Sound::Get().SetPaused(isPause);
}

void TimeManager::SetTimeScale(float timeScale) {
    s_currentTimeScaleMode = Normal;
    s_timeScale = timeScale;
    if (s_isPause) return;
    Clock::Get().SetScale(timeScale);
    OnTimeScaleChanged(timeScale);
}

// From 1/32 to 32, by halves and doubles.
void TimeManager::Step(int by) {
    const int mode = std::clamp(s_currentTimeScaleMode + by, 0, 2 * Normal);
    SetTimeScale(std::exp2(static_cast<float>(mode - Normal)));
    s_currentTimeScaleMode = mode;
}
