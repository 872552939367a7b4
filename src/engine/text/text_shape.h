#pragma once

#include "engine/text/font.h"
#include "engine/text/markup.h"

#include <memory>
#include <optional>
#include <vector>

// A letter as the font draws it, often one per character. Measures are those of the text's own size.
struct ShapedGlyph {
    unsigned glyph;
    Vec2 offset;  // from where the pen stands
    float advance;
};

// What a reader takes for one character, and what never gets torn apart.
struct ShapedCharacter {
    int source;  // its first byte in the text as it was written
    int firstGlyph, glyphCount;
    float advance;
    int stretch;           // its index in `stretches`
    unsigned char level;   // odd where the text runs from right to left
    bool isSpace = false;  // may hang over the end of a line
    bool endsLine = false;
    bool mayBeginLine = false;
};

// Characters in a row with the same font and look.
struct ShapedStretch {
    Font::Cut cut;
    float size;
    std::optional<Color> color;
};

// A text turned into the letters of its fonts, from first to last character and still in one row.
struct TextShape {
    std::vector<ShapedCharacter> characters;
    std::vector<ShapedGlyph> glyphs;
    std::vector<ShapedStretch> stretches;
    std::vector<std::shared_ptr<Font>> fonts;  // keeps those in use alive; the text's own is the first
    float size = 0;
    bool hasEllipsis = false;  // as one more character, for the place where the text may be cut

    int TextEnd() const { return static_cast<int>(characters.size()) - (hasEllipsis ? 1 : 0); }
};

// Without a font nothing comes out. Letters join, turn and stand as their script asks. Lines may begin where the rules
// of Unicode allow.
TextShape Shape(StyledText text, const std::shared_ptr<Font>& font, float size, bool withEllipsis = false);
