#pragma once

#include "engine/base/geometry.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// How a stretch of text differs from the text as a whole.
struct TextLook {
    bool bold = false, italic = false;
    std::optional<float> size;
    std::optional<Color> color;
    friend bool operator==(const TextLook&, const TextLook&) = default;
};

// The characters to show, as UTF-16 for the libraries that know about scripts, with their looks.
struct StyledText {
    struct Stretch {
        int start;
        TextLook look;
    };

    std::u16string characters;
    std::vector<int> sources;        // for each unit its byte in the text as it was written
    std::vector<Stretch> stretches;  // in order; the first one starts at 0
};

// Understands <b> <i> <size=26> <color=#RRGGBBAA> <color=red> <br> and their ends.
// Anything else between angle brackets is shown as it stands.
StyledText ReadMarkup(std::string_view text);
StyledText WithoutMarkup(std::string_view text);
