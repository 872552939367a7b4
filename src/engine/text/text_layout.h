#pragma once

#include "engine/text/text_shape.h"

#include <boost/describe/enum.hpp>

enum class TextAlign { Left, Center, Right };
enum class TextAnchor { Top, Middle, Bottom };
enum class TextOverflow {
    Overflow,  // goes on beyond its room
    Ellipsis,  // is cut and ends in "…"
    Shrink     // becomes smaller until it fits, down to a smallest size
};
BOOST_DESCRIBE_ENUM(TextAlign, Left, Center, Right)
BOOST_DESCRIBE_ENUM(TextAnchor, Top, Middle, Bottom)
BOOST_DESCRIBE_ENUM(TextOverflow, Overflow, Ellipsis, Shrink)

struct TextFormat {
    TextAlign align = TextAlign::Left;
    TextAnchor anchor = TextAnchor::Top;
    TextOverflow overflow = TextOverflow::Overflow;
    bool wraps = true;
    float lineSpacing = 1;    // as a factor
    float smallestScale = 1;  // for Shrink
};

// Where the characters of a shape stand. The room's upper left corner is the origin, y points up.
struct TextLayout {
    struct Line {
        int first, end;  // its characters in the shape
        bool isCut = false;
        float left = 0, width = 0;  // without the spaces at its end
        float baseline = 0, ascent = 0, descent = 0;
    };
    struct Place {
        int character;  // in the shape
        int line;
        Vec2 pen;  // its left end on the baseline
    };

    float scale = 1;            // of all measures in the shape
    std::vector<Line> lines;    // at least one
    std::vector<Place> places;  // in reading order; an ellipsis stands where its line was cut
    Box bounds;                 // from the first line's ascent to the last one's descent
};

// A room without width or height has no limit that way; text is then aligned to the room's edge.
TextLayout LayOut(const TextShape& shape, const TextFormat& format, Vec2 room);
