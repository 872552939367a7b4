/*
 * Paints each letter once per font and form and keeps it on a texture page. Find() looks in _cells
 * and has Place() copy a new picture to the last page, or to a fresh one when that is full.
 * Clear() destroys cells and pages together, so references and texture pointers got earlier end
 * there; the changed _version shows it.
 */
#include "engine/text/glyph_atlas.h"

#include "engine/drawing/texture.h"

#include <boost/container_hash/hash.hpp>

#include <algorithm>

namespace {

constexpr int PageSize = 512;  // a page twice as large would hold up the frame that begins it four times as long
constexpr std::size_t MostPages = 32;

}  // namespace

// Letters stand on a page like books on shelves.
struct GlyphAtlas::Page {
    Texture texture{PageSize, PageSize};
    int x = 0, shelf = 0, shelfHeight = 0;

    // Moves to a new shelf if the row is full: at x 500 a letter 20 wide doesn't fit into 512. It
    // reserves nothing; Place() advances x and the shelf's height after writing.
    bool MakeRoom(int width, int height) {
        if (x + width > PageSize) {
            shelf += shelfHeight;
            shelfHeight = 0;
            x = 0;
        }
        return shelf + height <= PageSize;
    }
};

GlyphAtlas::GlyphAtlas() = default;
GlyphAtlas::~GlyphAtlas() = default;

std::size_t GlyphAtlas::KeyHash::operator()(const Key& key) const {
    const GlyphForm& form = key.form;
    std::size_t seed = 0;
    boost::hash_combine(seed, key.font);
    boost::hash_combine(seed, form.glyph);
    for (float value : {form.size, form.shift, form.outline, form.blur}) boost::hash_combine(seed, value);
    boost::hash_combine(seed, form.bold + 2 * form.slanted);
    return seed;
}

const GlyphAtlas::Cell& GlyphAtlas::Find(const Font& font, const GlyphForm& form) {
    const auto [entry, isNew] = _cells.try_emplace({font.Id(), form});
    // Empty pictures are kept as empty cells, so a space isn't painted again either.
    if (isNew) entry->second = Place(font.Paint(form));
    return entry->second;
}

GlyphAtlas::Cell GlyphAtlas::Place(const GlyphPicture& picture) {
    // A letter larger than a page loses what sticks out to the right and below.
    const int width = std::min(picture.width, PageSize), height = std::min(picture.height, PageSize);
    if (width <= 0 || height <= 0) return {};
    if (_pages.empty() || !_pages.back()->MakeRoom(width, height)) _pages.push_back(std::make_unique<Page>());
    Page& page = *_pages.back();

    // White all over and only more or less opaque, so that smoothing never mixes in a dark rim.
    std::vector<std::uint32_t> pixels(static_cast<std::size_t>(width) * height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            pixels[y * width + x] = 0xffffffu | static_cast<std::uint32_t>(picture.coverage[y * picture.width + x])
                                                    << 24;
    page.texture.Write(page.x, page.shelf, width, height, pixels.data());

    Cell cell;
    cell.page = &page.texture;
    const Vec2 corner{static_cast<float>(page.x), static_cast<float>(page.shelf)};
    const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
    // The picture's top is measured upwards from the baseline: a top of 10 and a height of 12 put
    // the lower edge at -2.
    const Vec2 lowerLeft{static_cast<float>(picture.left), static_cast<float>(picture.top - height)};
    cell.uv = {corner / PageSize, (corner + size) / PageSize};
    cell.pixels = {lowerLeft, lowerLeft + size};
    page.x += width;
    page.shelfHeight = std::max(page.shelfHeight, height);
    return cell;
}

void GlyphAtlas::Tidy() {
    // Everything goes at once, and what is still needed is painted again by Find(). Find() itself
    // never clears, so cells stay valid between calls of Tidy() and Clear().
    if (_pages.size() > MostPages) Clear();
}

void GlyphAtlas::Clear() {
    _cells.clear();
    _pages.clear();
    ++_version;
}
