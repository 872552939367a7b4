#include "engine/text/text.h"

#include "engine/base/report.h"
#include "engine/engine.h"

#include <gtest/gtest.h>

namespace {

std::shared_ptr<Font> TestFont(const std::string& name) {
    return Font::Open("/usr/share/fonts/truetype/noto/" + name + ".ttf");
}

class TextTest : public testing::Test {
protected:
    TextTest() { Fonts::Get().AddStandIn(TestFont("NotoSans-Regular")); }

    Text& Write(const std::string& words, Vec2 room = {}) {
        Text& text = World::Get().Create("text").AddComponent<Text>();
        text.SetText(words);
        text.SetRoom(room);
        return text;
    }

    Engine _engine;
};

TEST_F(TextTest, WrapsBetweenWordsAndHidesMarkup) {
    Text& text = Write("Hello <b>big</b> <color=#ff0000>world</color>", {150, 0});
    EXPECT_EQ(text.LineCount(), 2);
    EXPECT_EQ(text.CharacterCount(), 15);
}

}  // namespace
