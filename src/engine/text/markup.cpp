/*
 * Turns UTF-8 text into UTF-16 units in one pass, noting for each unit the byte it came from and
 * keeping a list of stretches where the look changes. A '<' is first tried as a tag. One that is
 * understood changes the open depths or stacks and begins a stretch from them; any other is
 * appended like ordinary characters. Plain text goes through the same reader with tags switched
 * off, so both ways treat characters alike.
 */
#include "engine/text/markup.h"

#include <unicode/utf16.h>
#include <unicode/utf8.h>

#include <array>
#include <charconv>
#include <cmath>

namespace {

std::optional<Color> ReadColor(std::string_view value) {
    static constexpr std::array<std::pair<std::string_view, Color>, 8> named{{{"black", {0, 0, 0, 1}},
                                                                              {"white", {1, 1, 1, 1}},
                                                                              {"red", {1, 0, 0, 1}},
                                                                              {"green", {0, 1, 0, 1}},
                                                                              {"blue", {0, 0, 1, 1}},
                                                                              {"yellow", {1, 1, 0, 1}},
                                                                              {"orange", {1, 0.5f, 0, 1}},
                                                                              {"purple", {0.63f, 0.13f, 0.94f, 1}}}};
    for (const auto& [name, color] : named)
        if (value == name) return color;

    if (value.empty() || value[0] != '#' || (value.size() != 7 && value.size() != 9)) return {};
    unsigned digits = 0;
    const auto [end, error] = std::from_chars(value.data() + 1, value.data() + value.size(), digits, 16);
    if (error != std::errc() || end != value.data() + value.size()) return {};
    // Six digits get an opaque alpha: #ff8000 becomes 0xff8000ff, which puts red in the top byte
    // for either length.
    if (value.size() == 7) digits = digits << 8 | 0xff;
    const auto channel = [&](int shift) { return static_cast<float>(digits >> shift & 0xff) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

std::optional<float> ReadSize(std::string_view value) {
    float size = 0;
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), size);
    // The whole value must be a number: "26px" stops at the p and is refused. from_chars also
    // accepts "inf" and "nan", hence the test for finite.
    if (error != std::errc() || end != value.data() + value.size() || !std::isfinite(size) || size <= 0) return {};
    return size;
}

std::string_view Unquoted(std::string_view value) {
    const bool isQuoted = value.size() >= 2 && value.front() == '"' && value.back() == '"';
    return isQuoted ? value.substr(1, value.size() - 2) : value;
}

class MarkupReader {
public:
    MarkupReader(std::string_view text, bool hasMarkup) : _text(text) {
        _styled.characters.reserve(text.size());
        _styled.sources.reserve(text.size());
        // BeginStretch looks at the last stretch, so there must be one from the start.
        _styled.stretches.push_back({0, {}});
        const int length = static_cast<int>(text.size());
        for (int i = 0; i < length;) {
            if (hasMarkup && text[i] == '<' && ReadTag(i)) continue;
            // Kept before U8_NEXT_OR_FFFD moves `i` behind the whole sequence. Malformed bytes
            // come out as U+FFFD.
            const int source = i;
            UChar32 character;
            U8_NEXT_OR_FFFD(text.data(), i, length, character);
            if (character == '\t') character = ' ';
            // Other control characters are dropped, such as the carriage return before a line
            // feed.
            if (character >= ' ' || character == '\n') Append(character, source);
        }
    }

    StyledText Take() { return std::move(_styled); }

private:
    // At an understood tag: applies it and moves `i` behind it.
    bool ReadTag(int& i) {
        const std::size_t end = _text.find('>', i);
        if (end == std::string_view::npos) return false;
        const std::string_view tag = _text.substr(i + 1, end - i - 1);
        const std::size_t equals = tag.find('=');
        const std::string_view name = tag.substr(0, equals);
        const std::string_view value = equals == tag.npos ? std::string_view() : Unquoted(tag.substr(equals + 1));
        // `i` stays put on a refusal, so the '<' is shown and reading goes on right behind it. In
        // "<a <b>" the first try finds the name "a <b" and fails, yet the <b> still counts when
        // its own '<' is reached.
        if (!Apply(name, value, i)) return false;
        i = static_cast<int>(end) + 1;
        return true;
    }

    bool Apply(std::string_view name, std::string_view value, int source) {
        if (name == "br") return Append('\n', source), true;
        if (name == "b" || name == "/b") return Count(_bold, name);
        if (name == "i" || name == "/i") return Count(_italic, name);
        if (name == "size") return Open(_sizes, ReadSize(value));
        if (name == "/size") return Close(_sizes);
        if (name == "color") return Open(_colors, ReadColor(value));
        if (name == "/color") return Close(_colors);
        return false;
    }

    bool Count(int& depth, std::string_view name) {
        // Depths rather than flags: in <b><b>x</b>y</b> the y is still bold. A stray end tag stays
        // at 0.
        depth = name[0] == '/' ? std::max(0, depth - 1) : depth + 1;
        return BeginStretch();
    }

    template <class T>
    bool Open(std::vector<T>& values, const std::optional<T>& value) {
        // A value that can't be read makes the whole tag ordinary text, so <size=big> is shown.
        if (!value) return false;
        values.push_back(*value);
        return BeginStretch();
    }

    template <class T>
    bool Close(std::vector<T>& values) {
        if (!values.empty()) values.pop_back();
        return BeginStretch();
    }

    bool BeginStretch() {
        TextLook look{_bold > 0, _italic > 0, {}, {}};
        if (!_sizes.empty()) look.size = _sizes.back();
        if (!_colors.empty()) look.color = _colors.back();
        const int start = static_cast<int>(_styled.characters.size());
        std::vector<StyledText::Stretch>& stretches = _styled.stretches;
        // Tags without characters between them share one start, and only the last look counts. In
        // "a<b></b>c" the bold stretch at 1 is removed again, and as the look then equals that of
        // the stretch at 0, none is added.
        if (stretches.back().start == start) stretches.pop_back();
        if (stretches.empty() || stretches.back().look != look) stretches.push_back({start, look});
        return true;
    }

    void Append(UChar32 character, int source) {
        if (character > 0xffff) {
            _styled.characters += U16_LEAD(character);
            _styled.characters += U16_TRAIL(character);
        } else {
            _styled.characters += static_cast<char16_t>(character);
        }
        // Fills only the new entries, so both halves of a surrogate pair get the same byte.
        _styled.sources.resize(_styled.characters.size(), source);
    }

    std::string_view _text;
    StyledText _styled;
    int _bold = 0, _italic = 0;
    // The innermost open value is last; an empty stack leaves the look without one.
    std::vector<float> _sizes;
    std::vector<Color> _colors;
};

}  // namespace

StyledText ReadMarkup(std::string_view text) { return MarkupReader(text, true).Take(); }
StyledText WithoutMarkup(std::string_view text) { return MarkupReader(text, false).Take(); }
