#pragma once

#include "engine/base/geometry.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct hb_font_t;

// How one letter is to be painted. Sizes are pixels of the screen.
struct GlyphForm {
    unsigned glyph = 0;
    float size = 0;
    float shift = 0;    // to the right, below one pixel
    float outline = 0;  // thickens the letter all around
    float blur = 0;     // softens its edge
    bool bold = false, slanted = false;

    bool operator==(const GlyphForm&) const = default;
};

// A painted letter: how much of each pixel it covers, rows from the top down.
struct GlyphPicture {
    int left = 0, top = 0;  // of the upper left corner, from the letter's origin on the baseline; y up
    int width = 0, height = 0;
    std::vector<std::uint8_t> coverage;
};

// A typeface. Measures are in parts of the type size, so that they hold for every size.
class Font {
public:
    // Reports what is wrong and returns nothing when the file is missing or damaged.
    static std::shared_ptr<Font> Open(const std::string& path);
    ~Font();

    int Id() const { return _id; }  // never given twice
    float Ascent() const { return _ascent; }
    float Descent() const { return _descent; }        // a positive number
    float LineHeight() const { return _lineHeight; }  // from baseline to baseline
    bool Has(char32_t character) const;

    // The sister made for bold or italic type, if a file beside this one has it ("Name-Bold.ttf"
    // beside "Name-Regular.ttf"); else this one, which is then thickened or slanted by machine.
    struct Cut {
        const Font* font;
        bool isThickened, isSlanted;
    };
    Cut CutFor(bool bold, bool italic) const;

    Box GlyphBox(unsigned glyph) const;
    GlyphPicture Paint(const GlyphForm& form) const;
    hb_font_t* Shaper() const;  // scaled to UnitsPerSize
    static constexpr float UnitsPerSize = 4096;

private:
    struct Face;
    Font(std::string path, std::unique_ptr<Face> face);

    std::string _path;
    std::unique_ptr<Face> _face;
    int _id;
    float _ascent, _descent, _lineHeight;
    mutable std::shared_ptr<Font> _sisters[4];
    mutable bool _hasLookedForSister[4] = {};
};
