#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// A picture as the game reads it fastest, ten times as fast as a PNG. The build makes them.
struct PackedPixels {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;

    std::string Pack() const;
    static PackedPixels Measure(std::string_view bytes);  // only their size; 0 if they are damaged
    static PackedPixels Unpack(std::string_view bytes);   // empty if they are damaged
};
