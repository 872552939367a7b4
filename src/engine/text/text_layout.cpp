/*
 * Breaks a shape's characters into lines and gives each character its pen. Lines are first broken
 * at full scale. Shrinking and balancing then break them again under other limits, and an ellipsis
 * shortens what is left. Pens come last, from the final lines. Each trial overwrites the lines of
 * the one before, so a search has to end by breaking them once more with its best value.
 */
#include "engine/text/text_layout.h"

#include <unicode/ubidi.h>

#include <algorithm>
#include <limits>
#include <numeric>

namespace {

constexpr float Tolerance = 0.01f;  // a line that fits must fit again into the size it asked for

class Typesetter {
public:
    Typesetter(const TextShape& shape, const TextFormat& format, Vec2 room)
        : _shape(shape), _format(format), _room(room), _end(shape.TextEnd()) {}

    TextLayout LayOut() {
        BreakLines(1);
        if (_format.overflow == TextOverflow::Shrink && !Fits()) Shrink();
        if (_format.align == TextAlign::Center && _layout.lines.size() > 1 && !_hasTornWord) Balance();
        if (_format.overflow == TextOverflow::Ellipsis && _shape.hasEllipsis) Cut();
        PlaceLines();
        return std::move(_layout);
    }

private:
    bool HasWidth() const { return _room.x > 0; }
    bool HasHeight() const { return _room.y > 0; }
    bool IsTooWide(float width) const { return HasWidth() && width > _room.x * _usedWidth + Tolerance; }
    bool IsTooHigh(float height) const { return HasHeight() && height > _room.y + Tolerance; }
    float Advance(int character) const { return _shape.characters[character].advance * _layout.scale; }

    void BreakLines(float scale) {
        _layout.scale = scale;
        _layout.lines.clear();
        _hasTornWord = false;
        int first = 0;
        // Runs at least once: an empty text still has a line, and Height reads the first one
        // unasked.
        do first = AddLine(first);
        while (first < _end);
        if (_end > 0 && _shape.characters[_end - 1].endsLine) AddLine(_end);
    }

    // Takes the characters that fit and returns where the next line begins.
    int AddLine(int first) {
        int end = first, lastChance = first;
        for (float width = 0; end < _end; width += Advance(end++)) {
            const ShapedCharacter& character = _shape.characters[end];
            if (character.mayBeginLine && !(_keepsShortWords && IsAfterShortWord(end))) lastChance = end;
            // Spaces may hang over the edge, and a line takes at least one character, or a narrow
            // room would never let it advance. With letters and spaces 10 wide and a room of 35,
            // "to be" breaks at the b: the line ends at 3, the last chance, and measures 20.
            if (_format.wraps && end > first && !character.isSpace && IsTooWide(width + Advance(end))) {
                // No chance since the line's start means that a word is split here.
                _hasTornWord |= lastChance == first;
                if (lastChance > first) end = lastChance;
                break;
            }
            if (character.endsLine) {
                ++end;
                break;
            }
        }
        _layout.lines.push_back(Measured(first, end));
        return end;
    }

    // One letter and a space, as after "a".
    bool IsAfterShortWord(int character) const {
        const auto& all = _shape.characters;
        // In "in a box" this holds for the b, which then is no place to break, so "a" moves down
        // together with "box".
        return character >= 2 && all[character - 1].isSpace && !all[character - 2].isSpace &&
               (character == 2 || all[character - 3].isSpace);
    }

    TextLayout::Line Measured(int first, int end) const {
        TextLayout::Line line{first, end};
        float width = 0;
        const auto makeRoom = [&](const Font& font, float size) {
            line.ascent = std::max(line.ascent, font.Ascent() * size * _layout.scale);
            line.descent = std::max(line.descent, font.Descent() * size * _layout.scale);
        };
        for (int i = first; i < end; ++i) {
            const ShapedCharacter& character = _shape.characters[i];
            width += Advance(i);
            // Spaces count only once a letter follows, which keeps those at the end out of
            // alignment and fitting.
            if (!character.isSpace) line.width = width;
            // Height depends on the stretch alone, so it is measured once for each run of
            // characters.
            if (i > first && character.stretch == _shape.characters[i - 1].stretch) continue;
            const ShapedStretch& stretch = _shape.stretches[character.stretch];
            makeRoom(*stretch.cut.font, stretch.size);
        }
        // A line without characters is as high as the text's first font at its own size.
        if (first == end) makeRoom(*_shape.fonts[0], _shape.size);
        return line;
    }

    // From the baseline of the line before to this one's own.
    float Pitch(std::size_t line) const {
        const Font& font = *_shape.fonts[0];
        const float gap = font.LineHeight() / (font.Ascent() + font.Descent());
        // The first font's line gap is applied to the heights that really meet here. With a gap of
        // 1.2, a descent of 4 and an ascent of 16 give 24 at a spacing of 1.
        return (_layout.lines[line - 1].descent + _layout.lines[line].ascent) * gap * _format.lineSpacing;
    }

    float Height(std::size_t lineCount) const {
        const auto& lines = _layout.lines;
        float height = lines[0].ascent + lines[lineCount - 1].descent;
        for (std::size_t i = 1; i < lineCount; ++i) height += Pitch(i);
        return height;
    }

    bool Fits() const {
        const auto& lines = _layout.lines;
        return !_hasTornWord && !IsTooHigh(Height(lines.size())) &&
               std::none_of(lines.begin(), lines.end(), [&](const auto& line) { return IsTooWide(line.width); });
    }

    void Shrink() {
        // Halves the range between a scale taken as fitting and one known to be too large. From
        // 0.5 and 1 it tries 0.75, then 0.875 if that fits or 0.625 if not.
        float fitting = std::min(_format.smallestScale, 1.0f), tooLarge = 1;
        for (int step = 0; step < 7; ++step) {
            const float middle = (fitting + tooLarge) / 2;
            BreakLines(middle);
            (Fits() ? fitting : tooLarge) = middle;
        }
        // The last try may have been too large. If none fitted, this is the smallest scale, and
        // the text may still go beyond its room.
        BreakLines(fitting);
    }

    // In the middle of its room, a text looks torn when its last line is a single word. So it takes no more of the
    // width than it needs for as many lines.
    void Balance() {
        if (!HasWidth() || !_format.wraps) return;
        const std::size_t count = _layout.lines.size();
        const float scale = _layout.scale;
        const auto breaksWellAt = [&](float width) {
            _usedWidth = width;
            BreakLines(scale);
            return _layout.lines.size() == count && !_hasTornWord;
        };
        _keepsShortWords = true;  // with the next one, where that takes no further line
        // Given up if it takes another line or splits a word even at full width.
        if (!breaksWellAt(1)) _keepsShortWords = false;
        // Searches for the smallest share of the width, from half upwards, that still gives the
        // same number of lines.
        float tooNarrow = 0.5f, enough = 1;
        for (int step = 0; step < 6; ++step) {
            const float middle = (tooNarrow + enough) / 2;
            (breaksWellAt(middle) ? enough : tooNarrow) = middle;
        }
        breaksWellAt(enough);
        // Cut measures against the whole room again.
        _usedWidth = 1;
        _keepsShortWords = false;
    }

    void Cut() {
        auto& lines = _layout.lines;
        // Lines are dropped from the bottom until the height fits, but one stays. The last one
        // kept gets an ellipsis even if it isn't too wide itself, since text is missing after it.
        std::size_t count = lines.size();
        while (count > 1 && IsTooHigh(Height(count))) --count;
        if (count < lines.size()) {
            lines.resize(count);
            EndWithEllipsis(lines.back());
        }
        for (TextLayout::Line& line : lines)
            if (IsTooWide(line.width)) EndWithEllipsis(line);
    }

    void EndWithEllipsis(TextLayout::Line& line) {
        const float ellipsis = Advance(_end);
        int end = line.end;
        // The ellipsis is counted first and characters are taken off the end until both fit;
        // spaces go too, so that it follows a letter. With letters of 10, an ellipsis of 12 and a
        // room of 40, "abcd" goes from 52 over 42 to 32 and keeps "ab".
        float width = ellipsis;
        for (int i = line.first; i < end; ++i) width += Advance(i);
        while (end > line.first && (_shape.characters[end - 1].isSpace || IsTooWide(width))) width -= Advance(--end);
        line = Measured(line.first, end);
        // After Measured, which returns a fresh line that knows of no ellipsis.
        line.width += ellipsis;
        line.isCut = true;
    }

    void PlaceLines() {
        auto& lines = _layout.lines;
        const float height = Height(lines.size());
        const float down = _format.anchor == TextAnchor::Top ? 0 : _format.anchor == TextAnchor::Middle ? 0.5f : 1;
        const float right = _format.align == TextAlign::Left ? 0 : _format.align == TextAlign::Center ? 0.5f : 1;
        // In a room 100 high, a text of 60 in the middle starts at -20. With no height the room's
        // edge is the reference: the same text starts at 30 and ends at -30.
        const float top = -(_room.y - height) * down;

        float baseline = top;
        float left = std::numeric_limits<float>::max(), rightEnd = std::numeric_limits<float>::lowest();
        for (std::size_t i = 0; i < lines.size(); ++i) {
            TextLayout::Line& line = lines[i];
            baseline -= i == 0 ? line.ascent : Pitch(i);
            line.baseline = baseline;
            line.left = (_room.x - line.width) * right;
            left = std::min(left, line.left);
            rightEnd = std::max(rightEnd, line.left + line.width);
            PlaceCharacters(line, static_cast<int>(i));
        }
        _layout.bounds = {{left, top - height}, {rightEnd, top}};
    }

    void PlaceCharacters(const TextLayout::Line& line, int number) {
        auto& places = _layout.places;
        const std::size_t first = places.size();
        for (int i = line.first; i < line.end; ++i) places.push_back({i, number, {}});
        // The ellipsis is the character right behind the text's own.
        if (line.isCut) places.push_back({_end, number, {}});

        float x = line.left;
        // Pens are handed out from left to right, while the places themselves stay in reading
        // order.
        for (int next : VisualOrder(first)) {
            TextLayout::Place& place = places[first + next];
            place.pen = {x, line.baseline};
            x += Advance(place.character);
        }
    }

    // The places from `first` on as they stand from left to right. The spaces at a line's end come last.
    const std::vector<int>& VisualOrder(std::size_t first) {
        const auto& places = _layout.places;
        int count = static_cast<int>(places.size() - first);
        _order.resize(count);
        std::iota(_order.begin(), _order.end(), 0);
        while (count > 0 && _shape.characters[places[first + count - 1].character].isSpace) --count;
        _levels.clear();
        for (int i = 0; i < count; ++i) _levels.push_back(_shape.characters[places[first + i].character].level);
        // Levels above 0 mean that some of the line runs from right to left: 0 0 1 1 1 gives the
        // order 0 1 4 3 2. Otherwise the counted order stands.
        if (std::any_of(_levels.begin(), _levels.end(), [](UBiDiLevel level) { return level > 0; }))
            ubidi_reorderVisual(_levels.data(), count, _order.data());
        return _order;
    }

    const TextShape& _shape;
    const TextFormat& _format;
    const Vec2 _room;
    const int _end;
    TextLayout _layout;
    float _usedWidth = 1;  // of the room's
    bool _hasTornWord = false, _keepsShortWords = false;
    // Reused from line to line; what VisualOrder returns holds only until its next call.
    std::vector<int> _order;
    std::vector<UBiDiLevel> _levels;
};

}  // namespace

TextLayout LayOut(const TextShape& shape, const TextFormat& format, Vec2 room) {
    // Measuring lines needs the first font, so without one nothing is laid out.
    if (shape.fonts.empty()) return {};
    return Typesetter(shape, format, room).LayOut();
}
