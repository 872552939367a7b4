/*
 * Lays a shape out and turns the places into letters in the space of the text's object. The layout
 * counts from the room's upper left corner, so pens and bounds are moved there. A character gives
 * one letter for each of its glyphs, or a single invisible one if it has none. Corners lie in a
 * vector of their own, where each visible letter knows its first.
 */
#include "engine/text/text_geometry.h"

namespace {

Box Moved(const Box& box, Vec2 by) { return {box.min + by, box.max + by}; }

void AddLetter(TextGeometry& geometry, Letter letter, const ShapedGlyph* glyph) {
    if (glyph) {
        const Box ink = letter.cut.font->GlyphBox(glyph->glyph);
        letter.glyph = glyph->glyph;
        letter.box = Moved({ink.min * letter.size, ink.max * letter.size}, letter.pen);
        // A glyph whose box has no width or height stays in the list of letters but takes no
        // corners.
        letter.isVisible = letter.box.Size().x > 0 && letter.box.Size().y > 0;
    }
    if (letter.isVisible) {
        const auto& [min, max] = letter.box;
        // Taken before the corners are added: the third visible letter begins at 8, however many
        // invisible ones precede it.
        letter.firstCorner = static_cast<int>(geometry.corners.size());
        geometry.corners.insert(geometry.corners.end(), {min, {min.x, max.y}, max, {max.x, min.y}});
    }
    geometry.letters.push_back(letter);
}

}  // namespace

TextGeometry BuildGeometry(const TextShape& shape, const TextFormat& format, const Box& room) {
    const TextLayout layout = LayOut(shape, format, room.Size());
    const Vec2 origin{room.min.x, room.max.y};

    TextGeometry geometry;
    geometry.bounds = Moved(layout.bounds, origin);
    geometry.lineCount = static_cast<int>(layout.lines.size());
    geometry.scale = layout.scale;
    geometry.letters.reserve(layout.places.size());
    geometry.corners.reserve(layout.places.size() * 4);
    for (const TextLayout::Place& place : layout.places) {
        const ShapedCharacter& character = shape.characters[place.character];
        const ShapedStretch& stretch = shape.stretches[character.stretch];
        Letter letter{place.character,
                      character.source,
                      place.line,
                      false,
                      -1,
                      origin + place.pen,
                      0,
                      stretch.cut,
                      0,
                      stretch.size * layout.scale,
                      {},
                      stretch.color};
        if (character.glyphCount == 0) AddLetter(geometry, letter, nullptr);
        for (int i = 0; i < character.glyphCount; ++i) {
            const ShapedGlyph& glyph = shape.glyphs[character.firstGlyph + i];
            // Worked out before the offset, which moves this glyph alone. At scale 1, a pen at 50,
            // an advance of 10 and an offset of 2 draw it at 52 and start the next at 60.
            const Vec2 next = letter.pen + Vec2{glyph.advance * layout.scale, 0};
            letter.pen += glyph.offset * layout.scale;
            letter.advance = glyph.advance * layout.scale;
            AddLetter(geometry, letter, &glyph);
            letter.pen = next;
        }
    }
    return geometry;
}
