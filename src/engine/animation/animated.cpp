/*
 * Advances the listed components once per Update and reports the failure of one without stopping
 * the others.
 */
#include "engine/animation/animated.h"

#include "engine/base/clock.h"
#include "engine/objects/component.h"
#include "engine/objects/missing.h"

#include <algorithm>

void Animations::Remove(Animated& animated) {
    // Emptied, not erased, so that the places Update is counting through stay valid when a
    // component is switched off meanwhile.
    std::replace(_playing.begin(), _playing.end(), Ref<Animated>(animated), Ref<Animated>());
}

void Animations::Update() {
    // Taken beforehand: what is added during the round waits for the next.
    const std::size_t count = _playing.size();
    for (std::size_t i = 0; i < count; ++i)
        if (const auto animated = _playing[i]) try {
                animated->Advance(Clock::Get().Delta());
            } catch (...) {
                ReportFailure(dynamic_cast<const Component*>(animated.Get()), "being animated");
            }
    std::erase(_playing, nullptr);
}
