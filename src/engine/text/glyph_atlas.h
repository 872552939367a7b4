#pragma once

#include "engine/base/service.h"
#include "engine/text/font.h"

#include <map>
#include <memory>
#include <vector>

class Texture;

// Painted letters, side by side on textures that all texts share.
class GlyphAtlas : public Service<GlyphAtlas> {
public:
    struct Cell {
        const Texture* page = nullptr;  // none for a letter without ink
        Box uv;                         // y down: `min` is the upper left corner
        Box pixels;                     // around the letter's origin, y up
    };

    GlyphAtlas();
    ~GlyphAtlas();

    const Cell& Find(const Font& font, const GlyphForm& form);

    // Cells found before the last change of this number are gone.
    unsigned Version() const { return _version; }
    void Clear();
};
