#pragma once

#include "engine/routines/routine.h"

// Waits of a whole routine, to be awaited or started.

Routine WaitForFrames(int numberOfFrames, bool isLock);  // with `isLock` nothing can be pressed meanwhile

// In game time. No seconds take no frame, unlike Seconds(0), which lets one pass.
namespace WaitForSecondsHelper {

Routine WaitRoutine(float timeToWait);
Routine WaitRoutineWithCallback(float timeToWait, std::function<void()> onComplete);

}  // namespace WaitForSecondsHelper
