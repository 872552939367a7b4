// A row of text is cut into runs that share a font, a script, a direction and a look. HarfBuzz shapes
// each run; ICU knows directions, scripts and where lines may break.

#include "engine/text/text_shape.h"

#include "engine/text/fonts.h"

#include <hb.h>
#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uscript.h>
#include <unicode/utf16.h>

#include <algorithm>
#include <array>

namespace {

// Directions of all UTF-16 units; empty when all of them run from left to right.
std::vector<UBiDiLevel> Levels(const std::u16string& text) {
    constexpr char16_t firstHebrew = 0x590;
    if (std::all_of(text.begin(), text.end(), [](char16_t unit) { return unit < firstHebrew; })) return {};

    const int length = static_cast<int>(text.size());
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<UBiDi, decltype(&ubidi_close)> bidi(ubidi_openSized(length, 0, &error), ubidi_close);
    ubidi_setPara(bidi.get(), text.data(), length, UBIDI_DEFAULT_LTR, nullptr, &error);
    if (U_FAILURE(error) || ubidi_getDirection(bidi.get()) == UBIDI_LTR) return {};
    const UBiDiLevel* levels = ubidi_getLevels(bidi.get(), &error);
    return U_SUCCESS(error) ? std::vector(levels, levels + length) : std::vector<UBiDiLevel>();
}

// The text units before which a line may begin, in order.
std::vector<int> LineStarts(const std::u16string& text) {
    static const std::unique_ptr<UBreakIterator, decltype(&ubrk_close)> breaks = [] {
        UErrorCode error = U_ZERO_ERROR;
        return std::unique_ptr<UBreakIterator, decltype(&ubrk_close)>(ubrk_open(UBRK_LINE, "en", nullptr, 0, &error),
                                                                      ubrk_close);
    }();
    std::vector<int> starts;
    UErrorCode error = U_ZERO_ERROR;
    ubrk_setText(breaks.get(), text.data(), static_cast<int>(text.size()), &error);
    if (U_FAILURE(error)) return starts;
    for (int at = ubrk_next(breaks.get()); at != UBRK_DONE; at = ubrk_next(breaks.get())) starts.push_back(at);
    return starts;
}

constexpr hb_feature_t Feature(char a, char b, char c, char d, unsigned value) {
    return {HB_TAG(a, b, c, d), value, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
}

constexpr std::array Features{// Letters stay single, so that each can be shown, moved and coloured alone.
                              Feature('l', 'i', 'g', 'a', 0), Feature('c', 'l', 'i', 'g', 0),
                              // Digits as high as capitals, so that nobody takes 0 for an o in a code.
                              Feature('l', 'n', 'u', 'm', 1)};

struct Run {
    int start, end;
    const Font* font;
    UScriptCode script;
    UBiDiLevel level;
    int look;

    bool Continues(const Run& other) const {
        return font == other.font && script == other.script && level == other.level && look == other.look;
    }
};

class Shaper {
public:
    Shaper(const StyledText& text, const std::shared_ptr<Font>& font, float size)
        : _text(text), _font(font), _size(size), _levels(Levels(text.characters)) {
        _shape.fonts.push_back(font);
        _shape.size = size;
        for (const Run& run : Runs()) ShapeRun(run);
        MarkLineStarts();
    }

    TextShape Take() { return std::move(_shape); }

private:
    std::vector<Run> Runs() {
        std::vector<Run> runs;
        const std::u16string& text = _text.characters;
        UScriptCode script = USCRIPT_COMMON;
        int look = 0;
        for (int i = 0; i < static_cast<int>(text.size());) {
            const int start = i;
            char32_t character;
            U16_NEXT(text.data(), i, static_cast<int>(text.size()), character);
            while (look + 1 < static_cast<int>(_text.stretches.size()) && _text.stretches[look + 1].start <= start)
                ++look;
            UErrorCode error = U_ZERO_ERROR;
            const UScriptCode own = uscript_getScript(static_cast<UChar32>(character), &error);
            if (own != USCRIPT_COMMON && own != USCRIPT_INHERITED) script = own;
            const Font* former = runs.empty() ? nullptr : runs.back().font;
            const Font* font = FontFor(character, own == USCRIPT_INHERITED, former);
            const Run run{start, i, font, script, _levels.empty() ? UBiDiLevel(0) : _levels[start], look};
            if (!runs.empty() && run.Continues(runs.back()))
                runs.back().end = i;
            else
                runs.push_back(run);
        }
        return runs;
    }

    // The text's own font if it can; marks stay with the letter that they belong to.
    const Font* FontFor(char32_t character, bool isMark, const Font* former) {
        if (isMark && former && former->Has(character)) return former;
        if (_font->Has(character) || character < ' ') return _font.get();
        if (former && former->Has(character)) return former;
        const std::shared_ptr<Font> other = Fonts::Get().FindWith(character);
        if (!other) return _font.get();
        if (std::find(_shape.fonts.begin(), _shape.fonts.end(), other) == _shape.fonts.end())
            _shape.fonts.push_back(other);
        return other.get();
    }

    void ShapeRun(const Run& run) {
        const TextLook& look = _text.stretches[run.look].look;
        const Font::Cut cut = run.font->CutFor(look.bold, look.italic);
        const float size = look.size.value_or(_size);
        _shape.stretches.push_back({cut, size, look.color});

        hb_buffer_t* buffer = _buffer.get();
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_utf16(buffer, reinterpret_cast<const std::uint16_t*>(_text.characters.data()),
                            static_cast<int>(_text.characters.size()), run.start, run.end - run.start);
        hb_buffer_set_direction(buffer, run.level % 2 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
        hb_buffer_set_script(buffer, hb_script_from_string(uscript_getShortName(run.script), -1));
        hb_buffer_set_language(buffer, hb_language_get_default());
        hb_shape(cut.font->Shaper(), buffer, Features.data(), Features.size());
        TakeGlyphs(run, size / Font::UnitsPerSize);
    }

    void TakeGlyphs(const Run& run, float unit) {
        unsigned count = 0;
        const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(_buffer.get(), &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(_buffer.get(), &count);
        const std::size_t firstOfRun = _shape.characters.size();
        for (unsigned i = 0; i < count;) {
            const unsigned cluster = infos[i].cluster;
            const char16_t unit16 = _text.characters[cluster];
            ShapedCharacter character{static_cast<int>(cluster),
                                      static_cast<int>(_shape.glyphs.size()),
                                      0,
                                      0,
                                      static_cast<int>(_shape.stretches.size()) - 1,
                                      run.level};
            character.endsLine = unit16 == u'\n';
            character.isSpace = character.endsLine || unit16 == u' ' || unit16 == u'\u3000';
            for (; i < count && infos[i].cluster == cluster; ++i) {
                if (character.endsLine) continue;
                const Vec2 offset{static_cast<float>(places[i].x_offset), static_cast<float>(places[i].y_offset)};
                const float advance = static_cast<float>(places[i].x_advance) * unit;
                _shape.glyphs.push_back({infos[i].codepoint, offset * unit, advance});
                character.advance += advance;
                ++character.glyphCount;
            }
            _shape.characters.push_back(character);
        }
        // Runs from right to left come out last character first.
        if (run.level % 2) std::reverse(_shape.characters.begin() + firstOfRun, _shape.characters.end());
    }

    // Until here `source` counted text units; from here on it's the byte in the written text.
    void MarkLineStarts() {
        const std::vector<int> starts = LineStarts(_text.characters);
        auto next = starts.begin();
        for (ShapedCharacter& character : _shape.characters) {
            next = std::lower_bound(next, starts.end(), character.source);
            character.mayBeginLine = next != starts.end() && *next == character.source;
            character.source = _text.sources[character.source];
        }
    }

    const StyledText& _text;
    const std::shared_ptr<Font>& _font;
    const float _size;
    const std::vector<UBiDiLevel> _levels;
    const std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> _buffer{hb_buffer_create(), hb_buffer_destroy};
    TextShape _shape;
};

}  // namespace

TextShape Shape(StyledText text, const std::shared_ptr<Font>& font, float size, bool withEllipsis) {
    if (!font) return {};
    if (withEllipsis) {  // a stretch of its own, or the last letter would lean towards it
        text.stretches.push_back({static_cast<int>(text.characters.size()), text.stretches.back().look});
        text.characters += u'\u2026';
        text.sources.push_back(text.sources.empty() ? 0 : text.sources.back());
    }
    TextShape shape = Shaper(text, font, size).Take();
    shape.hasEllipsis = withEllipsis;
    return shape;
}
