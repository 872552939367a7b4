#pragma once

#include "engine/base/service.h"
#include "engine/text/font.h"

#include <memory>
#include <unordered_map>
#include <vector>

class Texture;

// Painted letters, side by side on pages that all texts share. A letter is painted when it is first
// asked for in a form.
class GlyphAtlas : public Service<GlyphAtlas> {
public:
    struct Cell {
        const Texture* page = nullptr;  // none for a letter without ink
        Box pixels;                     // around the letter's origin on the baseline, y up
        Box uv;                         // y down: `min` is the upper left corner
    };

    GlyphAtlas();
    ~GlyphAtlas();

    const Cell& Find(const Font& font, const GlyphForm& form);

    // Begins anew when letters of past sizes have filled many pages. Only between frames: pages go.
    void Tidy();
    void Clear();
    unsigned Version() const { return _version; }  // cells found under an older one are gone

private:
    struct Key {
        int font;
        GlyphForm form;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const;
    };
    struct Page;

    Cell Place(const GlyphPicture& picture);

    std::unordered_map<Key, Cell, KeyHash> _cells;
    std::vector<std::unique_ptr<Page>> _pages;
    unsigned _version = 0;
};
