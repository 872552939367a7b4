#include "core/early_presses.h"

#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"

void AnswerWhatWasPressedSince(double seenSince) {
    constexpr double AMoment = 1.5;
    UnansweredPresses::Get().TakeUp(AMoment, [seenSince](const UnansweredPress& press) {
        return press.time >= seenSince ? Pointer::Get().HitAt(press.place) : nullptr;
    });
}
