#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Take(MiniGame& game, std::initializer_list<int> boxes) {
    for (const int number : boxes) game.Press("box_" + std::to_string(number)).Settle();
}

}  // namespace

TEST(Matches, CloseTheFigure) {
    MiniGame game("mg_matches");
    game.Screenshot("matches_1_start");
    Take(game, {1, 3, 6});
    game.Screenshot("matches_2_half").Restart();
    Take(game, {5, 2});
    EXPECT_FALSE(game.IsWon());
    game.Press("box_4").Wait(2).Screenshot("matches_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Matches, GoBackIntoTheirBoxesWhenOneHasCoveredAnother) {
    MiniGame game("mg_matches");
    const std::string start = game.Saved();
    Take(game, {1, 2, 3, 4, 5});
    EXPECT_NE(game.Saved(), start);
    game.Press("box_6").Wait(2).Settle();
    EXPECT_FALSE(game.IsWon());
    EXPECT_EQ(game.Saved(), start);
}

TEST(Matches, DontHangInTheAirWhereTheCloseUpWasShut) {
    MiniGame game("mg_matches");
    const std::size_t places = game.Find("figure").Children().size();
    game.Press("box_1").Frames(6);
    EXPECT_EQ(game.Find("figure").Children().size(), places + 1);
    game.CloseAndReopen();
    EXPECT_EQ(game.Find("figure").Children().size(), places);
}

// The first match that is pressed lies as none in the figure, until the other one has turned it.
TEST(AnyMatches, CanBeWonInAPlainScene) {
    const auto box = [](const std::string& name, float x, const std::string& types) {
        return Picture(
            name, {x, 0},
            R"({ "type": "MG::Sandstormghosts::MgSandstormghostsHexagon", "_stick": "match", "_typesRotation": )" +
                types + " }",
            Picture("match", {}));
    };
    SmallGame game(
        Stage(R"({ "type": "MG::Sandstormghosts::MgSandstormghostsStage", "_angleStep": 180, "_types": [1, 2],
                  "_hexagons": ["box_1", "box_2"], "_sticks": ["figure/1", "figure/2"], "_centerSticksParent": "figure",
                  "_isPossibleToOverlaySticks": false })",
              box("box_1", -200, "[3, 2]") + "," + box("box_2", 200, "[1, 1]") + "," +
                  Thing("figure", {}, "", Picture("1", {}) + "," + Picture("2", {}))));
    game.WinBy({"box_1", "box_2", "box_1"});
}
