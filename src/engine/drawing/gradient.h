#pragma once

#include "engine/base/geometry.h"

#include <vector>

struct ColorKey {
    float time = 0;
    Color color;

    friend constexpr bool operator==(const ColorKey&, const ColorKey&) = default;
};
BOOST_DESCRIBE_STRUCT(ColorKey, (), (time, color))

// A colour that changes from time 0 to 1: along a line, over the life of a spark. White without keys.
struct Gradient {
    std::vector<ColorKey> keys;  // by time

    static Gradient Between(const Color& start, const Color& end) { return {{{0, start}, {1, end}}}; }
    Color At(float time) const;

    friend bool operator==(const Gradient&, const Gradient&) = default;
};
BOOST_DESCRIBE_STRUCT(Gradient, (), (keys))
