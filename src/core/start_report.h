#pragma once

#include "engine/routines/routine.h"

// Tells analytics that somebody has begun to play, and on what, as soon as it's known how they found the
// game, but after a second at the latest.
Routine ReportStart();
