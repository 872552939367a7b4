#pragma once

#include "core/settings.h"

// How long something takes that leaves the player only so much time: longer in the calmest way to play.
inline float PaceOf(float seconds) {
    const bool isCalm = Settings::Instance && Settings::Instance->CurrentGamemode == static_cast<int>(Gamemode::Casual);
    return isCalm ? seconds * 2 : seconds;
}
