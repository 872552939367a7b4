#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Join(MiniGame& game, std::initializer_list<const char*> names) {
    for (const char* name : names) game.Press(name).Wait(0.35f);
}

}  // namespace

TEST(Strongest, IsNobodyInARing) {
    MiniGame game("mg_strongest");
    game.Screenshot("strongest_1_start");
    Join(game, {"mouse", "wall", "wind"});
    game.Screenshot("strongest_2_half").Restart();
    Join(game, {"cloud", "sun", "cat"});
    EXPECT_FALSE(game.IsWon());
    game.Press("mouse").Wait(1.8f).Screenshot("strongest_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Strongest, WhoJoinsTwoThatHaveNothingToDoWithEachOtherBeginsAnew) {
    MiniGame game("mg_strongest");
    const std::string start = game.Saved();
    Join(game, {"cat", "mouse"});
    EXPECT_NE(game.Saved(), start);
    game.Press("sun").Wait(0.1f);
    EXPECT_NE(game.Find("sun").LocalAngle(), 0) << "it shakes its head";
    game.Wait(0.3f).Screenshot("strongest_4_muddle").Wait(1).Settle();
    EXPECT_EQ(game.Saved(), start);
    Join(game, {"sun", "cat", "mouse", "wall", "wind", "cloud", "wall"});
    game.Wait(1).Settle();
    EXPECT_EQ(game.Saved(), start) << "a ring ends where it began";
}

TEST(Strongest, CanBeJoinedInOneGo) {
    MiniGame game("mg_strongest");
    game.Point(game.Find("sun").Position()).Hold();
    for (const char* name : {"cat", "mouse", "wall", "wind", "cloud", "sun"}) game.Point(game.Find(name).Position());
    game.Release().Wait(0.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Strongest, CanBeJoinedPairByPair) {
    MiniGame game("mg_strongest");
    const std::vector<const char*> ring{"sun", "cat", "mouse", "wall", "wind", "cloud", "sun"};
    for (std::size_t i = 1; i < ring.size(); ++i) game.Drag(ring[i - 1], ring[i]).Wait(0.4f);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(SmallRing, OneTapTakesOnePoint) {
    const auto point = [](const std::string& name, float x, float y) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + ", " + std::to_string(y) +
               R"(], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] },)";
    };
    const std::string line =
        R"({ "name": "line", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] })";
    SmallGame game("[" + point("a", -50, 50) + point("b", 50, 50) + point("c", 50, -50) + line + R"(,
        { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::MgGhoulbattle::MgGhoulbattleController",
          "_points": ["../a", "../b", "../c"], "_lines": ["../line", "../line", "../line"], "_selected": "../line", "_failObject": "../line" } ] } ])");
    const std::string start = game.Saved();
    game.Press(Vec2{-13, 50}).Settle();
    const std::string one = game.Saved();
    EXPECT_NE(one, start);
    game.Press("b").Settle();
    EXPECT_NE(game.Saved(), one) << "it was still to be taken";
}

// Its lines are drawn over the points.
TEST(AnyStrongest, CanBeWonInAPlainScene) {
    SmallGame game(Stage(R"({ "type": "MG::MgGhoulbattle::MgGhoulbattleController", "_points": ["point_*"],
                              "_lines": ["line_*"], "_selected": "mark" })",
                         Picture("point_1", {-50, 0}, Listens) + "," + Picture("point_2", {50, 0}, Listens) + "," +
                             Picture("point_3", {0, 90}, Listens) + "," + Mark("line_1", {}) + "," +
                             Mark("line_2", {25, 45}) + "," + Mark("line_3", {-25, 45}) + "," + Mark("mark", {})));
    game.WinBy({"point_1", "point_2", "point_3", "point_1"});
}
