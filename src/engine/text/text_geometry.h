#pragma once

#include "engine/text/text_layout.h"

#include <optional>
#include <vector>

// One letter of a laid-out text. Places are in the space of the text's object.
struct Letter {
    int character;  // its number in the text as shown
    int source;     // its first byte in the text as written
    int line;
    bool isVisible;   // spaces are not, and have no corners
    int firstCorner;  // of four: lower left, upper left, upper right, lower right
    Vec2 pen;         // its left end on the baseline
    float advance;    // to the next letter

    Font::Cut cut;
    unsigned glyph;
    float size;
    Box box;  // around its ink, where it was laid out
    std::optional<Color> color;
};

// A text as letters with four corners each. Effects may move the corners.
struct TextGeometry {
    std::vector<Letter> letters;  // in reading order
    std::vector<Vec2> corners;
    Box bounds;
    int lineCount = 0;
    float scale = 1;  // below 1 when the text had to shrink
};

TextGeometry BuildGeometry(const TextShape& shape, const TextFormat& format, const Box& room);
