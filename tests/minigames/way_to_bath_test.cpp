#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WayToBath, IsShortOnceAllIsFoldedAwayThatTheRoadOnlyPasses) {
    MiniGame game("mg_way_to_bath");
    game.Point({-600, -300}).Screenshot("way_to_bath_1_start");
    game.Press("row_1").Settle();
    game.Point(game.Find("column_3").Position()).Frames(4).Screenshot("way_to_bath_2_pair");
    game.Press("column_3").Settle();
    game.Restart();
    game.Press("row_4").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("column_5").Settle();
    game.Screenshot("way_to_bath_3_won");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(WayToBath, UnfoldsItselfWhenNothingIsLeftToFold) {
    MiniGame game("mg_way_to_bath");
    const std::string start = game.Saved();
    for (int i = 0; i < 3; ++i) game.Press("row_3").Settle();
    for (int i = 0; i < 3; ++i) game.Press("column_4").Settle();
    EXPECT_NE(game.Saved(), start);
    game.Press("column_4").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}
