/*
 * Gives routines that wait by frames or by game time, one of them with a call at the end.
 */
#include "core/waits.h"

#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"

Routine WaitForFrames(int numberOfFrames, bool isLock) {
    // Stands outside the if so that the token lives through all the frames.
    InputLock::Token lock;
    if (isLock) lock = InputLock::Get().Take(&lock);
    for (int frame = 0; frame < numberOfFrames; ++frame) co_await NextFrame();
}

Routine WaitForSecondsHelper::WaitRoutine(float timeToWait) {
    if (timeToWait > 0) co_await Seconds(timeToWait);
}

Routine WaitForSecondsHelper::WaitRoutineWithCallback(float timeToWait, std::function<void()> onComplete) {
    co_await WaitRoutine(timeToWait);
    if (onComplete) onComplete();
}
