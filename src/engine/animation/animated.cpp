#include "engine/animation/animated.h"

#include "engine/base/clock.h"

#include <algorithm>

void Animated::OnEnabled() { Animations::Get()._playing.push_back(this); }

void Animated::OnDisabled() {
    auto& playing = Animations::Get()._playing;
    std::replace(playing.begin(), playing.end(), Ref<Animated>(this), Ref<Animated>());
}

void Animations::Update() {
    const std::size_t count = _playing.size();
    for (std::size_t i = 0; i < count; ++i)
        if (const auto animated = _playing[i]) animated->Advance(Clock::Get().Delta());
    std::erase(_playing, nullptr);
}
