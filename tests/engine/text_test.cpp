#include "engine/text/text.h"

#include "engine/base/report.h"
#include "engine/engine.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

namespace {

std::shared_ptr<Font> Noto(const std::string& name) {
    return Font::Open("/usr/share/fonts/truetype/noto/" + name + ".ttf");
}

class TextTest : public testing::Test {
protected:
    TextTest() { Fonts::Get().AddStandIn(Noto("NotoSans-Regular")); }

    Text& Write(const std::string& words, Vec2 room = {}) {
        Text& text = World::Get().Create("text").AddComponent<Text>();
        text.SetText(words);
        text.SetRoom(room);
        return text;
    }

    // What stands on each line, by the bytes of the text.
    static std::vector<std::string> Lines(Text& text) {
        std::vector<std::string> lines(text.LineCount());
        const std::string& words = text.GetText();
        for (std::size_t i = 0; i < text.Letters().size(); ++i) {
            const Letter& letter = text.Letters()[i];
            std::size_t end = letter.source + 1;
            while (end < words.size() && (words[end] & 0xc0) == 0x80) ++end;
            lines[letter.line] += words.substr(letter.source, end - letter.source);
        }
        return lines;
    }

    Engine _engine;
};

TEST_F(TextTest, BreaksLines) {
    struct {
        const char *words, *why;
        float width;
        std::vector<std::string> lines;
    } cases[] = {
        {"The tide stands", "between words", 100, {"The tide ", "stands"}},
        {"The tide stands", "not at all without a width", 0, {"The tide stands"}},
        {"a\nb", "where the text says so", 0, {"a\n", "b"}},
        {"a\n", "also at its end", 0, {"a\n", ""}},
        {"", "into one empty line without characters", 0, {""}},
        {"clock-maker", "behind a hyphen", 80, {"clock-", "maker"}},
        {"wwwwwwww", "inside a word too long for a line", 80, {"wwww", "wwww"}},
    };
    for (const auto& [words, why, width, lines] : cases) EXPECT_EQ(Lines(Write(words, {width, 0})), lines) << why;
}

TEST_F(TextTest, BreaksChineseBetweenCharactersButNotBeforeAFullStop) {
    Text& text = Write("潮水不動。", {60, 0});
    EXPECT_THAT(Lines(text), ElementsAre("潮水不", "動。"));
}

}  // namespace
