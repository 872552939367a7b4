#include "engine/animation/animated.h"

#include "engine/base/clock.h"

#include <algorithm>

void Animations::Remove(Animated& animated) {
    std::replace(_playing.begin(), _playing.end(), Ref<Animated>(animated), Ref<Animated>());
}

void Animations::Update() {
    const std::size_t count = _playing.size();
    for (std::size_t i = 0; i < count; ++i)
        if (const auto animated = _playing[i]) animated->Advance(Clock::Get().Delta());
    std::erase(_playing, nullptr);
}
