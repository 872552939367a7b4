// HarfBuzz measures and chooses letters, FreeType paints them; both read the same bytes in memory.
// Every font has a FreeType library of its own, so that fonts can be opened on any thread.

#include "engine/text/font.h"

#include "engine/assets/assets.h"
#include "engine/base/report.h"

#include <SDL2/SDL_rwops.h>
#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <atomic>
#include <cmath>
#include <filesystem>

namespace {

constexpr float Slant = 0.2f;            // how far a letter made italic by machine leans
constexpr float Thickening = 1.0f / 24;  // of the size, for a letter made bold by machine

// FreeType's 26.6 format counts in 64ths of a pixel: 1.5 becomes 96.
FT_F26Dot6 Fixed(float pixels) { return std::lround(pixels * 64); }

}  // namespace

// Painter and shaper read from bytes without a copy. The destructor's body runs before the members
// are destroyed, so the bytes go last. It also copes with a Face that Open() gave up halfway,
// whose later pointers are still null.
struct Font::Face {
    std::unique_ptr<void, decltype(&SDL_free)> bytes{nullptr, SDL_free};
    FT_Library library = nullptr;
    FT_Face painter = nullptr;
    hb_font_t* shaper = nullptr;

    ~Face() {
        hb_font_destroy(shaper);
        FT_Done_Face(painter);
        FT_Done_FreeType(library);
    }
};

std::shared_ptr<Font> Font::Open(const std::string& path) {
    auto face = std::make_unique<Face>();
    std::size_t size = 0;
    face->bytes.reset(SDL_LoadFile(path.c_str(), &size));
    if (!face->bytes) {
        Report::Error(path + ": the font can't be read");
        return nullptr;
    }
    const auto* data = static_cast<const FT_Byte*>(face->bytes.get());
    FT_Init_FreeType(&face->library);
    // Fonts made only of bitmaps are turned away, since Paint() works on outlines.
    if (FT_New_Memory_Face(face->library, data, static_cast<FT_Long>(size), 0, &face->painter) != 0 ||
        !FT_IS_SCALABLE(face->painter)) {
        Report::Error(path + ": this is no font, or a damaged one");
        return nullptr;
    }
    // The blob only refers to the data and gets no function to free it, because Face owns the
    // bytes.
    hb_blob_t* blob = hb_blob_create(reinterpret_cast<const char*>(data), static_cast<unsigned>(size),
                                     HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* shaped = hb_face_create(blob, 0);
    face->shaper = hb_font_create(shaped);
    hb_font_set_scale(face->shaper, UnitsPerSize, UnitsPerSize);
    // The font holds on to the face and the face to the blob, so only our own references end here.
    hb_face_destroy(shaped);
    hb_blob_destroy(blob);
    return std::shared_ptr<Font>(new Font(path, std::move(face)));
}

Font::Font(std::string path, std::unique_ptr<Face> face) : _path(std::move(path)), _face(std::move(face)) {
    // Atomic, because fonts may be opened on several threads at once.
    static std::atomic<int> fontsSoFar = 0;
    _id = fontsSoFar++;
    const FT_Face painter = _face->painter;
    // With 1000 units per em, an ascender of 800 becomes 0.8 and a descender of -200 becomes 0.2.
    const float unit = 1.0f / static_cast<float>(painter->units_per_EM);
    _ascent = static_cast<float>(painter->ascender) * unit;
    _descent = -static_cast<float>(painter->descender) * unit;
    _lineHeight = static_cast<float>(painter->height) * unit;
}

Font::~Font() = default;

bool Font::Has(char32_t character) const { return FT_Get_Char_Index(_face->painter, character) != 0; }

hb_font_t* Font::Shaper() const { return _face->shaper; }

Font::Cut Font::CutFor(bool bold, bool italic) const {
    // Bold counts 1 and italic 2, so 3 is both; the number indexes the endings and the sisters
    // alike.
    const int which = (bold ? 1 : 0) + (italic ? 2 : 0);
    if (which == 0) return {this, false, false};
    if (!_hasLookedForSister[which]) {
        // Noted before the search, so that a sister that is missing or damaged is looked for, and
        // reported, only once.
        _hasLookedForSister[which] = true;
        static constexpr const char* endings[] = {"", "-Bold", "-Italic", "-BoldItalic"};
        const std::filesystem::path path = _path;
        std::string family = path.stem().string();
        // "Name-Regular" becomes "Name". Without that ending find() gives npos and the whole name
        // stays, so "Name" leads to "Name-Bold".
        family = family.substr(0, family.find("-Regular"));
        const std::filesystem::path sister = path.parent_path() / (family + endings[which] + path.extension().string());
        if (std::filesystem::exists(sister)) _sisters[which] = Open(sister.string());
    }
    if (_sisters[which]) return {_sisters[which].get(), false, false};
    // If there is no file for bold italic, both are done by machine on this font, even where a
    // bold sister exists.
    return {this, bold, italic};
}

Box Font::GlyphBox(unsigned glyph) const {
    hb_glyph_extents_t extents{};
    hb_font_get_glyph_extents(_face->shaper, glyph, &extents);
    const Vec2 upperLeft{static_cast<float>(extents.x_bearing), static_cast<float>(extents.y_bearing)};
    // HarfBuzz measures upwards from the baseline and gives a negative height: a bearing of 3000
    // and a height of -3200 put the lower edge at -200. A glyph without extents gets an empty box
    // at the origin.
    const Vec2 size{static_cast<float>(extents.width), static_cast<float>(extents.height)};  // y down
    return {Vec2{upperLeft.x, upperLeft.y + size.y} / UnitsPerSize,
            Vec2{upperLeft.x + size.x, upperLeft.y} / UnitsPerSize};
}

namespace {

// The running mean over 2 * radius + 1 values, along rows and then along columns.
void Soften(GlyphPicture& picture, int radius) {
    // A copy of the row or column, because the results overwrite values that the window has yet to
    // subtract.
    std::vector<std::uint8_t> line;
    const auto soften = [&](std::uint8_t* first, int count, int step) {
        line.resize(count);
        for (int i = 0; i < count; ++i) line[i] = first[i * step];
        int sum = 0;
        // Starts early so that the window is filled by the time i is 0. Values beyond the ends
        // count as 0: with radius 1, 0 0 90 0 0 becomes 0 30 30 30 0.
        for (int i = -radius; i < count; ++i) {
            if (i + radius < count) sum += line[i + radius];
            if (i - radius - 1 >= 0) sum -= line[i - radius - 1];
            if (i >= 0) first[i * step] = static_cast<std::uint8_t>(sum / (2 * radius + 1));
        }
    };
    for (int y = 0; y < picture.height; ++y) soften(&picture.coverage[y * picture.width], picture.width, 1);
    for (int x = 0; x < picture.width; ++x) soften(&picture.coverage[x], picture.height, picture.width);
}

// With an empty margin all around, so that the edge stays soft between pixels.
GlyphPicture Copy(const FT_BitmapGlyph painted, int margin) {
    const FT_Bitmap& bitmap = painted->bitmap;
    GlyphPicture picture;
    picture.left = painted->left - margin;
    picture.top = painted->top + margin;
    picture.width = static_cast<int>(bitmap.width) + 2 * margin;
    picture.height = static_cast<int>(bitmap.rows) + 2 * margin;
    picture.coverage.resize(static_cast<std::size_t>(picture.width) * picture.height);
    // Rows lie pitch bytes apart in the bitmap, which may be more than its width.
    for (int y = 0; y < static_cast<int>(bitmap.rows); ++y)
        std::copy_n(bitmap.buffer + y * bitmap.pitch, bitmap.width,
                    &picture.coverage[(y + margin) * picture.width + margin]);
    return picture;
}

// Keeps only the outer border, so the letter grows and stays filled. The stroker replaces the
// glyph and frees the one passed in, so the caller must go on with the returned one.
FT_Glyph Thickened(FT_Library library, FT_Glyph glyph, float pixels) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(library, &stroker);
    FT_Stroker_Set(stroker, Fixed(pixels), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
    return glyph;
}

}  // namespace

GlyphPicture Font::Paint(const GlyphForm& form) const {
    const FT_Face face = _face->painter;
    // The painter is shared by all sizes, so the size is set each time. A resolution of 0 means 72
    // dpi, where one point is one pixel.
    FT_Set_Char_Size(face, 0, Fixed(form.size), 0, 0);
    // Hinting would pull the outline to whole pixels and undo the shift below one pixel.
    if (FT_Load_Glyph(face, form.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING) != 0) return {};
    FT_Outline& outline = face->glyph->outline;
    // A space has no points and gives an empty picture.
    if (outline.n_points == 0) return {};
    if (form.bold) FT_Outline_Embolden(&outline, Fixed(form.size * Thickening));
    if (form.slanted) {
        // In 16.16 fixed point, where 0x10000 is 1. A point 10 pixels above the baseline moves 2
        // to the right; the baseline itself stays.
        const FT_Matrix lean{0x10000, static_cast<FT_Fixed>(Slant * 0x10000), 0, 0x10000};
        FT_Outline_Transform(&outline, &lean);
    }
    FT_Outline_Translate(&outline, Fixed(form.shift), 0);

    // A copy apart from the face's slot, which the next load overwrites. All changes to the
    // outline must come before it.
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(face->glyph, &glyph) != 0) return {};
    if (form.outline > 0) glyph = Thickened(_face->library, glyph, form.outline);
    GlyphPicture picture;
    // On success the bitmap takes the outline's place in glyph and the outline is freed; on
    // failure glyph stays as it was. Either way one FT_Done_Glyph() is due.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        // A blur of 4 gives radius 2. Two passes spread the edge by 4 pixels, and the margin of 5
        // leaves one empty pixel around it.
        const int radius = static_cast<int>(std::lround(form.blur / 2));
        picture = Copy(reinterpret_cast<FT_BitmapGlyph>(glyph), 2 * radius + 1);
        if (radius > 0)
            for (int pass = 0; pass < 2; ++pass) Soften(picture, radius);
    }
    FT_Done_Glyph(glyph);
    return picture;
}

REGISTER_ASSET_LOADER(
    Font, [](const std::string&, const std::filesystem::path& file) { return Font::Open(file.string()); }, ".ttf",
    ".otf");
