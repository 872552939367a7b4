/*
 * Checks how Text breaks, aligns, cuts, shrinks and colours what it is given, and what it hands to
 * a Painter. Write makes a fresh text, Lines puts its lines together again from the placed
 * letters, and Drawn collects the vertices of one drawing in a Sketch. A text is placed anew when
 * its letters, corners or bounds are read after a change, so the tests change a property and read
 * the result without running a frame. The last tests cover authored fields, translated strings and
 * fonts that cannot be opened.
 */
#include "engine/text/text.h"
#include "engine/objects/world.h"
#include "engine/text/fonts.h"

#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"

#include <gmock/gmock.h>
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <numeric>

#include <fstream>

using testing::ElementsAre;

namespace {

std::shared_ptr<Font> Shipped(const std::string& name) {
    return Font::Open(Folders::Content() / "fonts" / (name + ".ttf"));
}

// Keeps what is drawn, at two pixels to the unit.
class Sketch : public Painter {
public:
    void Triangles(const Texture*, std::span<const Vertex> vertices, std::span<const int>, Blend) override {
        // Vertices pile up in drawing order, four to a letter, so tests can count letters and tell
        // the layers apart without the indices.
        drawn.insert(drawn.end(), vertices.begin(), vertices.end());
    }
    const Affine& ToPixels() const override { return toPixels; }
    void PushClip(const Box&) override {}
    void PopClip() override {}

    // The y axis is turned over: the point (10, 7) lands on pixel (683 + 20, 384 - 14) = (703,
    // 370).
    Affine toPixels{{2, 0}, {0, -2}, {683, 384}};
    std::vector<Vertex> drawn;
};

class TextTest : public testing::Test {
protected:
    TextTest() {
        Fonts::Get().AddStandIn(Shipped("Vollkorn-Regular"));
        // Supplies the Chinese characters of the line-breaking cases.
        Fonts::Get().AddStandIn(Shipped("scripts/DroidSansFallback-Regular"));
    }

    // A room of zero, the default, sets no limit, so lines end just where the text has a line
    // feed.
    Text& Write(const std::string& words, Vec2 room = {}) {
        Text& text = World::Get().Create("text").AddComponent<Text>();
        text.SetText(words);
        text.SetRoom(room);
        return text;
    }

    // What stands on each line. A cut line shows its ellipsis.
    static std::vector<std::string> Lines(Text& text) {
        // Sized by the line count, so that a line without letters still shows up as an empty
        // string, as behind the feed in "a\n".
        std::vector<std::string> lines(text.LineCount());
        const std::string& words = text.GetText();
        for (const Letter& letter : text.Letters()) {
            // source counts bytes. Bytes of the form 10xxxxxx continue a UTF-8 character, so for
            // the three-byte 潮 the end moves on to source + 3.
            std::size_t end = letter.source + 1;
            while (end < words.size() && (words[end] & 0xc0) == 0x80) ++end;
            // The ellipsis has no place in the text; it is known by a character index one past the
            // last.
            const bool isEllipsis = letter.character == text.CharacterCount();
            lines[letter.line] += isEllipsis ? "…" : words.substr(letter.source, end - letter.source);
        }
        return lines;
    }

    static std::vector<Vertex> Drawn(Text& text) {
        Sketch sketch;
        text.Draw(sketch);
        return sketch.drawn;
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
        {"潮水不動。", "between Chinese characters, but not before a full stop", 100, {"潮水不", "動。"}},
    };
    // A space at a break stays on the line it ends, and so does a line feed, as in "The tide " and
    // "a\n".
    for (const auto& [words, why, width, lines] : cases) EXPECT_EQ(Lines(Write(words, {width, 0})), lines) << why;
}

TEST_F(TextTest, BreaksCentredTextsIntoLinesOfLikeLength) {
    struct {
        const char* words;
        float width;
        std::vector<std::string> lines;
    } cases[] = {
        {"Even the gulls have stopped arguing.", 350, {"Even the gulls have ", "stopped arguing."}},
        {"It was only a herring.", 200, {"It was only ", "a herring."}},
        {"one\ntwo three four", 400, {"one\n", "two three four"}},
    };
    for (const auto& [words, width, lines] : cases) {
        Text& text = Write(words, {width, 0});
        EXPECT_EQ(Lines(text), lines);
        // Narrowing the room to the preferred width must not break the lines once more.
        text.SetRoom({text.PreferredSize(width).x, 0});
        EXPECT_EQ(Lines(text), lines) << "in no more room than that takes";
    }
    // Aligned left, lines are filled as far as they go, which leaves the last word alone. The
    // other cases show that a new text is centred.
    Text& left = Write(cases[0].words, {350, 0});
    left.SetAlign(TextAlign::Left, TextAnchor::Top);
    EXPECT_EQ(Lines(left).back(), "arguing.");
}

TEST_F(TextTest, FillsItsRoomAsAligned) {
    Text& text = Write("Ines", {200, 100});
    // The margins run left, top, right, bottom. The room of 200 by 100 lies around the origin, so
    // x goes from -100 + 10 to 100 - 30 and y from -50 + 40 to 50 - 20.
    text.SetMargins({10, 20, 30, 40});
    const Box room{{-90, -10}, {70, 30}};
    const auto corner = [&](TextAlign align, TextAnchor anchor) {
        text.SetAlign(align, anchor);
        return text.Bounds();
    };
    EXPECT_FLOAT_EQ(corner(TextAlign::Left, TextAnchor::Top).min.x, room.min.x);
    EXPECT_FLOAT_EQ(text.Bounds().max.y, room.max.y);
    EXPECT_FLOAT_EQ(corner(TextAlign::Right, TextAnchor::Bottom).max.x, room.max.x);
    EXPECT_FLOAT_EQ(text.Bounds().min.y, room.min.y);
    const Vec2 middle = corner(TextAlign::Center, TextAnchor::Middle).Middle();
    EXPECT_NEAR((middle - room.Middle()).Length(), 0, 0.001f);
}

TEST_F(TextTest, FitsIntoTheSizeItPrefers) {
    Text& text = Write("The tide has stood still for nine days.");
    text.SetMargins({5, 6, 7, 8});
    for (const float width : {0.0f, 150.0f, 300.0f}) {
        const Vec2 size = text.PreferredSize(width);
        EXPECT_LE(size.x, width > 0 ? width : 1000);
        text.SetRoom(size);
        // Makes a lack of room visible: if the preferred size were too small, the last letter
        // would be the ellipsis, whose index is CharacterCount and not one less.
        text.SetOverflow(TextOverflow::Ellipsis);
        EXPECT_EQ(text.Letters().back().character, text.CharacterCount() - 1) << "cut at width " << width;
    }
}

TEST_F(TextTest, GivesEveryLineTheRoomItsTypeNeeds) {
    const auto distance = [&](const std::string& words) {
        Text& text = Write(words);
        return text.Letters().front().pen.y - text.Letters().back().pen.y;
    };
    // Size 48 doubles the distance, so a text has size 24 unless told otherwise. With mixed sizes
    // both lines have a share in the distance, which must then lie between the two.
    const float small = distance("a\nb"), large = distance("<size=48>a\nb");
    EXPECT_NEAR(large, 2 * small, 0.01f);
    for (const char* mixed : {"<size=48>a</size>\nb", "a\n<size=48>b"}) {
        EXPECT_GT(distance(mixed), small);
        EXPECT_LT(distance(mixed), large);
    }
}

TEST_F(TextTest, IsPlacedAnewAfterItsSizeWasAsked) {
    Text& text = Write("Tide");
    EXPECT_EQ(text.Letters().size(), 4u);
    text.SetText("Clock");
    // Measuring must not pass for placing: the four letters of the old text would stay if it
    // marked the new one as done.
    text.PreferredSize();
    EXPECT_EQ(text.Letters().size(), 5u);
}

TEST_F(TextTest, EndsWithAnEllipsisWhereItIsCut) {
    struct {
        const char* words;
        bool wraps;
        Vec2 room;
        std::vector<std::string> lines;
    } cases[] = {
        {"The tide stands", true, {120, 40}, {"The tide…"}},
        {"The tide stands", false, {120, 40}, {"The tide…"}},
        {"The tide", true, {100, 40}, {"The tide"}},
        {"The tide stands still, Ines", true, {100, 70}, {"The tide ", "stands…"}},
        {"The tide stands\nso", false, {120, 0}, {"The tide…", "so"}},
    };
    // A height of 0 sets no limit, so in the last case each line is cut for its width alone and
    // "so" still follows. The space before the ellipsis is dropped.
    for (const auto& [words, wraps, room, lines] : cases) {
        Text& text = Write(words, room);
        text.SetOverflow(TextOverflow::Ellipsis);
        text.SetWraps(wraps);
        EXPECT_EQ(Lines(text), lines);
        EXPECT_LE(text.Bounds().Size().x, room.x);
    }
}

TEST_F(TextTest, ShrinksUntilItFits) {
    Text& text = Write("The tide has stood still for nine days", {200, 50});
    text.SetSize(40);
    text.SetOverflow(TextOverflow::Shrink, 8);
    EXPECT_LE(text.Bounds().Size().x, 200.1f);
    EXPECT_LE(text.Bounds().Size().y, 50.1f);
    EXPECT_GT(text.Bounds().Size().y, 40) << "smaller than needed";

    // The second argument is the smallest size allowed: shrinking stops at 30 even though the text
    // then does not fit. The wanted size of 40 is kept and comes back once there is room.
    text.SetOverflow(TextOverflow::Shrink, 30);
    EXPECT_FLOAT_EQ(text.Letters()[0].size, 30);
    text.SetRoom({400, 200});
    EXPECT_FLOAT_EQ(text.Letters()[0].size, 40);
}

TEST_F(TextTest, WritesFromRightToLeftWhereTheScriptDoes) {
    Fonts::Get().AddStandIn(Shipped("scripts/NotoSerifHebrew-Regular"));
    Text& text = Write("אב 12 c");
    const std::vector<Letter>& letters = text.Letters();
    std::vector<int> order(letters.size());
    std::iota(order.begin(), order.end(), 0);
    // Letters stay in the order of the text, so their indices are sorted by place to get what is
    // seen from left to right.
    std::sort(order.begin(), order.end(), [&](int a, int b) { return letters[a].pen.x < letters[b].pen.x; });
    // The Hebrew beginning makes the line run from the right, which puts c, index 6, at the far
    // left. The digits 3 and 4 still read from left to right.
    EXPECT_THAT(order, ElementsAre(6, 5, 3, 4, 2, 1, 0));
}

TEST_F(TextTest, CountsALetterWithItsMarksAsOne) {
    Text& text = Write("Zoe\u0308 <b>!</b>");
    // Z, o, e with its diaeresis, the space and the exclamation mark make 5. Without markup the
    // tags count too: 4 + 3 + 1 + 4 = 12.
    EXPECT_EQ(text.CharacterCount(), 5);
    text.SetHasMarkup(false);
    EXPECT_EQ(text.CharacterCount(), 12);
}

TEST_F(TextTest, TakesLettersFromOtherFontsWhenItsOwnLacksThem) {
    Fonts::Get().AddStandIn(Shipped("scripts/NotoSerifHebrew-Regular"));
    Text& text = Write("aא");
    EXPECT_NE(text.Letters()[0].cut.font, text.Letters()[1].cut.font);
    // Glyph 0 is what a font shows for a character it lacks.
    EXPECT_NE(text.Letters()[1].glyph, 0u);
}

TEST_F(TextTest, UsesTheBoldSisterOfAFontOrThickensIt) {
    Text& text = Write("<b>b</b>");
    EXPECT_FALSE(text.Letters()[0].cut.isThickened);
    // The Thai font has no bold sister to turn to, so its letter is thickened instead.
    Text& lonely = Write("<b>ก</b>");
    lonely.SetFont(Shipped("scripts/NotoSerifThai-Regular"));
    EXPECT_TRUE(lonely.Letters()[0].cut.isThickened);
}

TEST_F(TextTest, KeepsMovedCornersUntilItChanges) {
    Text& text = Write("a b");
    ASSERT_EQ(text.Corners().size(), 8u) << "four to each letter, none to the space";
    const Letter last = text.Letters()[2];
    EXPECT_EQ(last.firstCorner, 4);
    const std::vector<Vertex> before = Drawn(text);

    // Corners can be written to, and ShowCorners makes the next drawing use them without placing
    // the letters anew, which would undo the move.
    for (Vec2& corner : text.Corners()) corner.y += 5;
    text.ShowCorners();
    const std::vector<Vertex> moved = Drawn(text);
    for (std::size_t i = 0; i < moved.size(); ++i) EXPECT_NEAR(moved[i].position.y, before[i].position.y + 5, 0.001f);
    EXPECT_FALSE(text.HasChanged());

    int rebuilt = 0;
    const Subscription listening = text.OnRebuilt.Listen([&] { ++rebuilt; });
    text.SetText("a c");
    EXPECT_TRUE(text.HasChanged());
    // Reading the corners places the new text and drops the moved ones. The letters read beside
    // them come from the same rebuild, hence a count of 1.
    EXPECT_EQ(text.Corners()[0], text.Letters()[0].box.min);
    EXPECT_EQ(rebuilt, 1);
}

TEST_F(TextTest, DrawsOnlyTheVisibleCharacters) {
    Text& text = Write("Tide");
    const std::size_t all = Drawn(text).size();
    EXPECT_EQ(all, 16u);
    text.SetVisibleCharacters(1);
    EXPECT_EQ(Drawn(text).size(), 4u);
    // -1 lifts the limit.
    text.SetVisibleCharacters(-1);
    EXPECT_EQ(Drawn(text).size(), all);
}

TEST_F(TextTest, IsSeenWhenItGrowsFromNothing) {
    Text& text = Write("Tide");
    // The first drawing happens at scale 0 and yields nothing; the text must still come back at
    // the next scale.
    for (const float scale : {0.f, 0.1f, 1.f, 1.f}) {
        text.Object().SetLocalScale({scale, scale, 1});
        EXPECT_EQ(Drawn(text).size(), scale > 0 ? 16u : 0u) << scale;
    }
}

// Letters are painted ahead of the frame by drawing the text once more.
TEST_F(TextTest, IsStretchedWhileItGrowsHoweverOftenAFrameDrawsIt) {
    Text& text = Write("Tide");
    const auto letters = [&] {
        std::vector<Vec2> places;
        // Texture coordinates tell which painted letters are used. While they stay the same, the
        // letters are stretched and not painted for the new size.
        for (const Vertex& vertex : Drawn(text)) places.push_back(vertex.uv);
        return places;
    };
    const auto resting = letters();
    for (const float scale : {1.1f, 1.2f}) {
        _engine.Frame(1 / 30.f);
        text.Object().SetLocalScale({scale, scale, 1});
        EXPECT_EQ(letters(), resting);
        EXPECT_EQ(letters(), resting);
    }
    // The scale has not changed since the last frame, so the letters are now taken at the size
    // they rest at.
    _engine.Frame(1 / 30.f);
    EXPECT_NE(letters(), resting) << "it rests at another size";
}

TEST_F(TextTest, RestsOnWholePixelsOfTheScreen) {
    Text& text = Write("Tide");
    // Unrounded, this lands on pixel (683 + 20.6, 384 - 15.4) = (703.6, 368.6), so the drawing has
    // to shift it.
    text.Object().SetPosition({10.3f, 7.7f});
    const Sketch sketch;
    for (const Vertex& vertex : Drawn(text)) {
        const Vec2 pixel = sketch.toPixels.Point(vertex.position);
        EXPECT_NEAR(pixel.x, std::round(pixel.x), 0.01f);
        EXPECT_NEAR(pixel.y, std::round(pixel.y), 0.01f);
    }
}

TEST_F(TextTest, ColoursLettersUnderOutlineAndShadow) {
    const Color red{1, 0, 0, 1}, black{0, 0, 0, 1}, grey{0.5f, 0.5f, 0.5f, 0.5f};
    Text& text = Write("a<color=red>b");
    text.SetOutline(2, black);
    text.SetShadow({0, -3}, 4, grey);
    text.SetColor({1, 1, 1, 0.5f});
    std::vector<Color> colors;
    for (std::size_t i = 0; const Vertex& vertex : Drawn(text))
        if (i++ % 4 == 0) colors.push_back(vertex.color);
    // Layers come one after the other, both letters in each: shadow, outline, fill. The fill takes
    // the text's alpha of 0.5, the tag's red included. The layers below take it squared: 1 * 0.25
    // = 0.25 for the outline and 0.5 * 0.25 = 0.125 for the shadow.
    EXPECT_THAT(colors, ElementsAre(grey.WithAlpha(0.125f), grey.WithAlpha(0.125f), black.WithAlpha(0.25f),
                                    black.WithAlpha(0.25f), Color{1, 1, 1, 0.5f}, red.WithAlpha(0.5f)));
}

TEST(TextInScenes, IsAuthoredByItsFieldsAndWritesWithTheGamesOwnFont) {
    const Engine engine;
    const Report::Capture reports;
    std::string problem;
    const Json json = Json::Parse(R"({"name": "title", "components": [{"type": "Text", "_text": "Tide",
        "_font": "fonts/Vollkorn-Regular", "_align": "Right", "_margins": [1, 2, 3, 4]}, {"type": "Text"}]})",
                                  problem);
    TreeBuilder builder(World::Get().AddScene("scene"), "scene.json");
    const SceneObject& title = builder.Add(json, nullptr);
    // Add makes the object with its components, and ReadFields then fills in what the JSON says.
    // The second text has no fields and must end up with the very same font.
    builder.ReadFields();
    Text &authored = *title.GetAll<Text>()[0], &plain = *title.GetAll<Text>()[1];
    plain.SetText("Tide");
    EXPECT_EQ(authored.Margins(), (Vec4{1, 2, 3, 4}));
    EXPECT_EQ(authored.Letters()[0].cut.font, plain.Letters()[0].cut.font);
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
}

TEST_F(TextTest, FollowsTheLanguageOfTheGame) {
    const std::filesystem::path folder = OwnFolder("text_test");
    files::Write(folder / "strings/en/Menu.json", R"({"quit": "Leave"})");
    files::Write(folder / "strings/fr/Menu.json", R"({"quit": "Quitter"})");
    Assets::Get().AddRoot(folder);

    const Report::Capture reports;
    Text& text = Write("Nothing");
    text.SetLocalizedText(LocalizedString{"Menu", "quit"});
    EXPECT_EQ(text.GetText(), "Leave");
    // Placing the letters here settles the text, so that HasChanged below can be true just because
    // of the new language.
    EXPECT_EQ(text.Letters().size(), 5u);
    Strings::Get().SetLanguage("fr");
    EXPECT_TRUE(text.HasChanged());
    EXPECT_EQ(text.Letters().size(), 7u);
    EXPECT_TRUE(reports.Lines().empty());

    text.SetLocalizedText(LocalizedString{"Menu", "misspelt"});
    EXPECT_EQ(text.GetText(), "NOT FOUND!");
    EXPECT_TRUE(reports.Has("there is no text 'misspelt' in table 'Menu'"));
    // Plain text takes the place of the localized one.
    text.SetText("Fin");
    EXPECT_EQ(text.GetText(), "Fin");
}

TEST(Fonts, ReportWhatIsWrong) {
    const Report::Capture reports;
    const std::string damaged = testing::TempDir() + "damaged.ttf";
    // This file exists but holds no font, so it fails at reading, while nowhere.ttf fails at
    // opening. Both give null and a report with the file's name.
    std::ofstream(damaged) << "no font";
    EXPECT_EQ(Font::Open("nowhere.ttf"), nullptr);
    EXPECT_EQ(Font::Open(damaged), nullptr);
    EXPECT_TRUE(reports.Has("nowhere.ttf"));
    EXPECT_TRUE(reports.Has("damaged.ttf"));
}

}  // namespace
