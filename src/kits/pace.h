#pragma once

#include "core/settings.h"

// How long something takes that leaves the player only so much time: longer in the calmest way to play.
inline float PaceOf(float seconds) { return Settings::IsCalm() ? seconds * 2 : seconds; }
