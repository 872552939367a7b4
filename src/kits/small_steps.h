#pragma once

#include "engine/base/geometry.h"

// From one place to another in small steps, so that a fast hand or a slow machine doesn't jump over anything.
template <class Step>
void InSmallSteps(Vec2 from, Vec2 to, Step step) {
    constexpr float Longest = 20;
    const int steps = 1 + static_cast<int>((to - from).Length() / Longest);
    for (int i = 1; i <= steps; ++i) step(Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps)));
}
