// Each letter's corners may have been moved by an effect. So a picture is never placed by itself, but
// where its edges fall relative to the letter's ink: a warped letter carries its outline, its shadow and
// the soft rim of its own edge along.

#include "engine/text/text_paint.h"

#include "engine/base/clock.h"
#include "engine/text/glyph_atlas.h"

#include <array>
#include <utility>

namespace {

constexpr float LargestSize = 256;    // in pixels; still larger type is stretched
constexpr float FineShiftBelow = 48;  // smaller type stands on quarters of a pixel, larger on whole ones

bool IsUpright(const Affine& place) { return place.right.y == 0 && place.up.x == 0 && place.right.x > 0; }

Vec2 WholePixel(Vec2 place) { return {std::round(place.x), std::round(place.y)}; }

// A point given relative to the letter's ink, where (0, 0) and (1, 1) are its corners as laid out, as
// it stands now.
Vec2 OnLetter(const Vec2* corners, Vec2 at) {
    const Vec2 bottom = Lerp(corners[0], corners[3], at.x), top = Lerp(corners[1], corners[2], at.x);
    return Lerp(bottom, top, at.y);
}

}  // namespace

void TextPaint::Draw(Painter& painter, const Affine& toWorld, const TextGeometry& geometry, const TextColors& colors) {
    const Affine toPixels = painter.ToPixels() * toWorld;
    const float scale = toPixels.up.Length();
    if (scale == 0) return;  // letters have no size yet to be painted at
    const bool isResting = IsResting(toPixels);
    const unsigned atlasVersion = GlyphAtlas::Get().Version();
    const bool hasMoved = toWorld != _toWorld;  // perhaps along with the camera, which makes no difference in pixels
    if (_isStale || hasMoved || !isResting || !_wasResting || colors != _colors || atlasVersion != _atlasVersion) {
        ChooseScale(scale, isResting);
        Affine place = toWorld;
        if (isResting && IsUpright(toPixels))
            place.origin = painter.ToPixels().InversePoint(WholePixel(toPixels.origin));
        Paint(geometry, colors, place);
        _colors = colors;
        _toWorld = toWorld;
        _wasResting = isResting;
        _atlasVersion = atlasVersion;
        _isStale = false;
    }
    for (std::size_t i = 0; i < _usedBatches; ++i)
        painter.Triangles(_batches[i].page, _batches[i].vertices, _batches[i].indices);
}

// A text may be drawn several times in a frame: to have its letters painted ahead, or behind a glass. Only from one
// frame to the next can it have moved.
bool TextPaint::IsResting(const Affine& toPixels) {
    if (const long frame = Clock::Get().Frame(); std::exchange(_frame, frame) != frame) {
        const Affine former = std::exchange(_toPixels, toPixels);
        _restsInFrame = _scale == 0 || former == toPixels;
    }
    return _restsInFrame && toPixels == _toPixels;
}

void TextPaint::Paint(const TextGeometry& geometry, const TextColors& colors, const Affine& toWorld) {
    _usedBatches = 0;
    const auto add = [&](const Layer& layer) {
        _firstOfLayer = _usedBatches;
        for (const Letter& letter : geometry.letters) {
            const bool isShown = colors.visibleCharacters < 0 || letter.character < colors.visibleCharacters;
            if (isShown && letter.isVisible) AddLetter(geometry, letter, layer, toWorld);
        }
    };
    const float outline = colors.outlineWidth;
    if (colors.shadow.a > 0) add({outline, colors.shadowBlur, colors.shadowOffset, colors.shadow, false});
    if (outline > 0) add({outline, 0, {}, colors.outline, false});
    add({0, 0, {}, colors.letters, true});
}

// While a text grows or shrinks its letters are stretched a little rather than painted anew every frame.
void TextPaint::ChooseScale(float exact, bool isResting) {
    constexpr float mostStretch = 1.5f;
    if (isResting || exact > _scale * mostStretch || exact < _scale / mostStretch) _scale = exact;
}

void TextPaint::AddLetter(const TextGeometry& geometry, const Letter& letter, const Layer& layer,
                          const Affine& toWorld) {
    const float scale = std::min(_scale, LargestSize / letter.size);
    const float steps = letter.size * scale < FineShiftBelow ? 4 : 1;
    const Vec2 pen{std::round(letter.pen.x * scale * steps) / steps, std::round(letter.pen.y * scale)};
    const Vec2 pixel{std::floor(pen.x), pen.y};
    const GlyphAtlas::Cell& cell = GlyphAtlas::Get().Find(
        *letter.cut.font, {letter.glyph, letter.size * scale, pen.x - pixel.x, layer.outline * scale,
                           layer.blur * scale, letter.cut.isThickened, letter.cut.isSlanted});
    if (!cell.page) return;

    Color color = layer.color;
    if (layer.hasOwnColors && letter.color) color = letter.color->WithAlpha(letter.color->a * color.a);
    const Vec2 inkSize = letter.box.Size();
    const Vec2* corners = &geometry.corners[letter.firstCorner];
    const auto vertex = [&](Vec2 inPixels, Vec2 uv) {
        const Vec2 local = (pixel + inPixels) / scale - letter.box.min;
        const Vec2 place = OnLetter(corners, {local.x / inkSize.x, local.y / inkSize.y}) + layer.offset;
        return Vertex{toWorld.Point(place), uv, color};
    };
    const auto& [low, high] = cell.pixels;
    Batch& batch = BatchFor(cell.page);
    const int first = static_cast<int>(batch.vertices.size());
    batch.vertices.insert(batch.vertices.end(),
                          {vertex(low, {cell.uv.min.x, cell.uv.max.y}), vertex({low.x, high.y}, cell.uv.min),
                           vertex(high, {cell.uv.max.x, cell.uv.min.y}), vertex({high.x, low.y}, cell.uv.max)});
    for (const int corner : {0, 1, 2, 0, 2, 3}) batch.indices.push_back(first + corner);
}

// All letters of a layer lie above all of the layer before, and one page is one batch in it.
TextPaint::Batch& TextPaint::BatchFor(const Texture* page) {
    for (std::size_t i = _firstOfLayer; i < _usedBatches; ++i)
        if (_batches[i].page == page) return _batches[i];
    if (_usedBatches == _batches.size()) _batches.emplace_back();
    Batch& batch = _batches[_usedBatches++];
    batch.page = page;
    batch.vertices.clear();
    batch.indices.clear();
    return batch;
}
