#include "minigames/toy_boats/toy_boats.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(ToyBoats, AreDrivenToTheLandingByPebbles) {
    MiniGame game("mg_toy_boats");
    const auto placeOf = [](int column, int row) {
        return Vec2{-329.0f + 94.0f * static_cast<float>(column), -140.0f + 94.0f * static_cast<float>(row)};
    };
    const auto throwAt = [&](int column, int row) { game.Press(placeOf(column, row)).Settle(); };
    const std::string start = game.Saved();
    game.Screenshot("toy_boats_1_start");
    throwAt(3, 2);
    EXPECT_EQ(game.Saved(), start) << "there is a stone";

    game.Press(placeOf(4, 2)).Wait(0.4f).Screenshot("toy_boats_2_splash").Settle();
    throwAt(1, 1);
    throwAt(1, 3);
    game.Restart();
    throwAt(2, 4);
    throwAt(3, 3);
    game.Screenshot("toy_boats_3_half");
    throwAt(4, 1);
    EXPECT_FALSE(game.IsWon());
    throwAt(7, 0);
    EXPECT_TRUE(game.IsWon());
}

TEST(ToyBoats, StayInACornerUntilThePlayerBeginsAnew) {
    MiniGame game("mg_toy_boats");
    const std::string start = game.Saved();
    const Vec2 home = game.Find("red_boat").Position();
    for (const Vec2 cell : {Vec2{4, 2}, {3, 3}, {1, 0}, {2, 2}}) game.Press(Vec2{-329, -140} + cell * 94).Settle();
    game.Wait(1).Settle();
    const std::string stuck = game.Saved();
    EXPECT_NE(stuck, start);
    game.Restart();
    EXPECT_EQ(game.Saved(), stuck);
    game.Reset().Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_EQ(Vec2(game.Find("red_boat").Position()), home);
}

TEST(ToyBoats, ArePushedAsFarAsTheirWayIsFree) {
    const Grid field{5, 5, Grid::ByRows};
    struct Case {
        const char* what;
        Cell boat, rock, landing, onto;
    };
    for (const auto& [what, boat, rock, landing, onto] : {
             Case{"a neighbour goes two cells", {2, 2}, {4, 4}, {1, 2}, {4, 2}},
             Case{"and stops before a rock", {2, 2}, {4, 2}, {1, 2}, {3, 2}},
             Case{"from two cells away it goes one", {2, 2}, {4, 4}, {0, 2}, {3, 2}},
             Case{"but not behind a rock", {2, 2}, {1, 2}, {0, 2}, {2, 2}},
             Case{"askew it goes one", {2, 2}, {4, 4}, {1, 1}, {3, 3}},
             Case{"and slides along the side", {4, 2}, {4, 4}, {3, 1}, {4, 3}},
             Case{"a corner holds it", {0, 0}, {4, 4}, {1, 1}, {0, 0}},
         }) {
        MgGetKeyState state{{}, std::vector(25, -1)};
        state.ObjectsInCells[field.IndexOf(boat)] = 0;
        state.ObjectsInCells[field.IndexOf(rock)] = -2;
        state = MgGetKeyStage::Landed(state, field, landing);
        EXPECT_EQ(state.ObjectsInCells[field.IndexOf(onto)], 0) << what;
    }
}

namespace {

// A pebble makes no ring where it falls, and a wreck lies under the rock.
std::string Pond() {
    return Stage(R"({ "type": "MgGetKeyStage", "_fieldObjects": ["boat", "wreck"],
                      "_fieldObstacleObjects": ["rock"], "_fieldSize": [4, 1],
                      "_cellSize": [100, 100], "_fieldOffset": [-100, 0], "_winObject": "boat", "_winCells": [[2, 0]],
                      "_throwObject": "pebble", "_throwStartPoint": "hand" })",
                 Thing("boat", {}, R"({ "type": "MgGetKeyFieldObject", "_defaultCell": [1, 0] })") + "," +
                     Thing("wreck", {200, 0}, R"({ "type": "MgGetKeyFieldObject", "_defaultCell": [3, 0] })") + "," +
                     Thing("rock", {200, 0}, R"({ "type": "MgGetKeyFieldObject", "_defaultCell": [3, 0] })") + "," +
                     Picture("pebble", {}) + "," + Thing("hand", {0, -200}, "") + "," +
                     Picture("water", {-100, 0}, R"({ "type": "CanvasGroup" })"));
}

}  // namespace

TEST(AnyToyBoats, CanBeWonInAPlainScene) { SmallGame(Pond()).WinBy({"water"}); }

TEST(AnyToyBoats, SwimInAPondWithoutRings) {
    std::string pond = Pond();
    const auto change = [&pond](const std::string& from, const std::string& to) {
        pond.replace(pond.find(from), from.size(), to);
    };
    change(R"("_throwObject")", R"("_throwCompleteEffect": "ring", "_throwObject")");
    change(R"({ "name": "boat",)", R"({ "name": "ring", "components": [ { "type": "Animator" } ] },
                                        { "name": "boat", "active": false,)");
    SmallGame game(pond);
    EXPECT_TRUE(game.IsShown("stage/boat")) << "though it waits switched off";
    EXPECT_FALSE(game.IsShown("stage/ring")) << "before a pebble falls";
}
