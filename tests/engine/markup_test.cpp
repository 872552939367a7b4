#include "engine/text/markup.h"

#include <gtest/gtest.h>

namespace {

// The shown characters with their looks in short: "plain|b bold|b i both".
std::u16string Told(const std::string& text) {
    const StyledText styled = ReadMarkup(text);
    std::u16string told;
    for (std::size_t i = 0; i < styled.stretches.size(); ++i) {
        const auto& [start, look] = styled.stretches[i];
        const bool isLast = i + 1 == styled.stretches.size();
        const int end = isLast ? static_cast<int>(styled.characters.size()) : styled.stretches[i + 1].start;
        if (start == end) continue;
        if (!told.empty()) told += u'|';
        if (look.bold) told += u"b ";
        if (look.italic) told += u"i ";
        if (look.size) told += u"size ";
        if (look.color) told += u"color ";
        told += styled.characters.substr(start, end - start);
    }
    return told;
}

TEST(Markup, TurnsTagsIntoLooks) {
    struct {
        const char* written;
        const char16_t* told;
    } cases[] = {
        {"plain", u"plain"},
        {"a<b>b<i>c</i></b>d", u"a|b b|b i c|d"},
        {"<size=26>Found</size>\nall", u"size Found|\nall"},
        {"<color=#FF8000FF>1</color>/4", u"color 1|/4"},
        {"<color=red>a<color=#00ff00>b</color>c</color>", u"color a|color b|color c"},
        {"one<br>two", u"one\ntwo"},
        {"one\r\n\ttwo\x01", u"one\n two"},
        {"<b>open to the end", u"b open to the end"},
        {"closed</b></size></color> too often", u"closed too often"},
        {"🦀<b>é</b>", u"🦀|b é"},
    };
    for (const auto& [written, told] : cases) EXPECT_EQ(Told(written), told) << written;
}

TEST(Markup, ShowsWhatItDoesNotUnderstand) {
    for (const char* written : {"a < b > c", "<", "<b", "<type=active>", "<size=big>", "<size=-1>", "<size=1e99>",
                                "<color=#12>", "<color=#zzzzzz>", "<color=sepia>", "<>"}) {
        EXPECT_EQ(ReadMarkup(written).characters, WithoutMarkup(written).characters) << written;
        EXPECT_EQ(ReadMarkup(written).stretches.size(), 1u) << written;
    }
}

TEST(Markup, ReadsColours) {
    const StyledText styled = ReadMarkup("<color=#336699CC>x");
    EXPECT_EQ(styled.stretches[0].look.color, (Color{0.2f, 0.4f, 0.6f, 0.8f}));
}

TEST(Markup, KnowsWhereCharactersWereWritten) {
    EXPECT_EQ(ReadMarkup("<b>é</b>🦀!").sources, (std::vector{3, 9, 9, 13}));
}

}  // namespace
