#include "engine/ui/mask.h"
#include "kits/base_drag_n_drop.h"
#include "minigames/rope_signs/signs.h"
#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

using namespace MG::Defense;

namespace {
const BeginsOtherwise swimmers("mg_rope_signs");  // they swim about until they are needed
const WinPositions Signs = WinPositions::Usual();
}  // namespace

TEST(RopeSigns, AreKnownWhereverTheyAreMade) {
    for (int sign = 0; sign < Signs.SignsCount(); ++sign) {
        std::vector<Spot> people;
        for (const int cell : Signs.SkipCellIndexes[sign]) people.push_back({cell % 11, cell / 11});
        EXPECT_EQ(Signs.RightRelations(sign, people), 20);
        EXPECT_LT(Signs.RightRelations((sign + 1) % Signs.SignsCount(), people), 20);
        std::swap(people[0], people[1]);
        EXPECT_LT(Signs.RightRelations(sign, people), 20) << "the rope lies another way";
    }
}

TEST(RopeSigns, AreSwumToWithTheMouse) {
    MiniGame game("mg_rope_signs");
    const Vec2 place{100, 60}, home(game.Find("penguin_1").Position());
    const auto wayTo = [&](Vec2 there) { return (Vec2(game.Find("penguin_1").Position()) - there).Length(); };
    game.Press(home).Wait(0.3f).Point(place).Wait(0.2f);
    EXPECT_LT(wayTo(place), 1) << "nobody has to hold it";
    game.Press(place).Settle();
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    game.Press("penguin_1").Wait(0.3f).Point({-600, 0}).Wait(0.3f).Settle();
    EXPECT_FALSE(BaseDragNDrop::IsDragging()) << "it stays on the water";
}

TEST(RopeSigns, AreShownOneAfterAnother) {
    MiniGame game("mg_rope_signs");
    game.Screenshot("rope_signs_1_start").Screenshot("rope_signs_1_start_phone", 1707, 768);
    const Vec2 first = game.Find("corner_1").Position(), last = game.Find("corner_2").Position();
    for (int sign = 0; sign < Signs.SignsCount(); ++sign) {
        EXPECT_FALSE(game.IsWon());
        for (int i = 0; i < 5; ++i) {
            const int cell = Signs.SkipCellIndexes[sign][i];
            const Vec2 place(first.x + (last.x - first.x) * (static_cast<float>(cell % 11) + 0.5f) / 11,
                             first.y + (last.y - first.y) * (static_cast<float>(cell / 11) + 0.5f) / 7);
            const Vec2 from(game.Find("penguin_" + std::to_string(i + 1)).Position());
            if ((place - from).Length() > 1) game.Drag(from, place).Settle();
        }
        if (sign == 0) game.Wait(0.5f).Screenshot("rope_signs_2_first").Restart();
    }
    game.Screenshot("rope_signs_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Signs of sprites, and a bar that lies behind a mask.
TEST(AnyRopeSigns, AreMadeByWhoeverHangsOnARope) {
    const std::string kind = R"({ "type": "MG::Defense::MgDefense)";
    const std::string look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    std::string dots;
    for (int i = 1; i <= 5; ++i) dots += "," + Picture("dot_" + std::to_string(i), {}, kind + R"(DotController" })");
    SmallGame game(Stage(kind + R"(", "_topLeftCorner": "first", "_bottomRightCorner": "last", "_dots": ["dot_*"],
                                   "_symbols": ["sign"], "_symbolsLights": ["light"], "_lines": ["rope"],
                                   "_progressBar": "gauge" })",
                         Thing("first", {-300, 200}, "") + "," + Thing("last", {300, -200}, "") + "," +
                             Thing("sign", {}, look) + "," + Thing("light", {}, look) + "," +
                             Thing("rope", {},
                                   R"({ "type": "LineRenderer" }, )" + kind +
                                       R"(LineController", "point0": "../dot_1", "point2": "../dot_2" })") +
                             "," +
                             Thing("gauge", {0, -250},
                                   R"({ "type": "UiRect", "_sizeDelta": [200, 20] },
                                        { "type": "RectMask", "_padding": [0, 0, 200, 0] })",
                                   Picture("filled", {})) +
                             dots),
                   "MgSingleStageManager");
    const auto hiddenBar = [&] { return game.Find("gauge").Get<RectMask>()->Padding().z; };
    EXPECT_GT(hiddenBar(), 0);
    game.Load(R"({ "State": [33, 27, 62, 3, 70], "Stage": 0 })");
    EXPECT_EQ(hiddenBar(), 0);
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyRopeSigns, AreAWholeGame) {
    std::string dots;
    for (int i = 1; i <= 5; ++i)
        dots += "," + Picture("dot_" + std::to_string(i), {}, R"({ "type": "MG::Defense::MgDefenseDotController" })");
    SmallGame game(
        R"([ { "name": "sheet", "angle": 30, "children": [ )" + Thing("first", {-300, 200}, "") + "," +
            Thing("last", {300, -200}, "") + dots +
            R"( ] }, { "name": "gauge", "active": false, "components": [ { "type": "UiRect" },
               { "type": "Image", "_fillMethod": "Horizontal" } ] } ])",
        R"({ "type": "MG::Defense::MgDefense", "_topLeftCorner": "sheet/first", "_bottomRightCorner": "sheet/last",
             "_dots": ["sheet/dot_*"], "_progressBar": "gauge", "_mgName": "mg_tin_hearts" })");
    const std::string saved = game.Saved();
    EXPECT_EQ(game.CloseAndReopen().Saved(), saved);
    game.Skip();
    EXPECT_TRUE(game.IsShown("gauge")) << "though it waited switched off";
    EXPECT_NEAR(game.Find("sheet/dot_1").LocalPosition().y, 171, 1) << "the field leans";
    EXPECT_TRUE(game.IsWon());
}
