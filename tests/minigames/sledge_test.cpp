#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Sledge, HasToComeToRestAtTheFlag) {
    MiniGame game("mg_sledge");
    const auto go = [&](const char* way) { game.Press("arrows/" + std::string(way)).Settle(); };
    game.Screenshot("sledge_1_start");
    EXPECT_FALSE(game.IsShown("arrows/up")) << "there is the edge";

    game.Press("arrows/right").Wait(0.2f).Screenshot("sledge_2_slides").Settle();
    for (const char* way : {"down", "left", "down", "left"}) go(way);
    game.Screenshot("sledge_3_half").Restart();
    for (const char* way : {"up", "left", "down", "right", "up", "left", "down"}) go(way);
    EXPECT_FALSE(game.IsWon());
    go("right");
    EXPECT_TRUE(game.IsWon());
}

namespace {

// Its board is a table, column by column, between corners.
std::string Snow() {
    const auto corner = [](const std::string& name, Vec2 at) { return Thing(name, at, "") + ","; };
    return Stage(
        R"({ "type": "MG::Trip::MmgTripStage", "_movingObject": "snow/sledge", "_board": "snow" })",
        Thing("snow", {0, 50}, R"({ "type": "UiRect" }, { "type": "MG::Trip::MmgTripScheme",
                                  "Scheme": [ [1, 3], [1, 0], [2, 0] ], "UpperLeftCorner": "a", "BottomLeftCorner": "b",
                                  "UpperRightCorner": "c" })",
              corner("a", {-200, 100}) + corner("b", {-200, -100}) + corner("c", {200, 100}) +
                  Picture("sledge", {},
                          R"({ "type": "MG::Trip::MmgTripObject", "_arrows": ["up", "right", "down", "left"] })",
                          Picture("up", {0, 70}, Listens) + "," + Picture("right", {70, 0}, Listens) + "," +
                              Picture("down", {0, -70}, Listens) + "," + Picture("left", {-70, 0}, Listens))));
}

}  // namespace

TEST(AnySledge, CanBeWonInAPlainScene) { SmallGame(Snow()).WinBy({"sledge/left", "sledge/down"}); }

TEST(AnySledge, HasArrowsThatPointWhereTheyLead) {
    SmallGame game(Snow());
    game.Press("sledge/left").Settle();
    EXPECT_LT(game.Find("sledge/down").Position().y, game.Find("sledge").Position().y);
}
