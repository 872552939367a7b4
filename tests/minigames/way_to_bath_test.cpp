#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WayToBath, IsShortOnceAllIsFoldedAwayThatTheRoadOnlyPasses) {
    MiniGame game("mg_way_to_bath");
    game.Point({-600, -300}).Screenshot("way_to_bath_1_start");
    game.Press("row_1").Settle();
    game.Point(game.Find("column_3").Position()).Frames(4).Screenshot("way_to_bath_2_pair");
    game.Press("column_3").Settle();
    EXPECT_TRUE(game.IsShown("pair")) << "the pointer is still there";
    game.Point({-600, -300}).Frames(2);
    EXPECT_FALSE(game.IsShown("pair"));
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
    game.Press("row_3").Settle().Press("column_7").Settle();
    EXPECT_EQ(game.Saved(), start) << "the bath itself can't be folded";
    for (const char* fold : {"row_2", "row_4", "column_1", "column_2"}) game.Press(fold).Settle();
    EXPECT_NE(game.Saved(), start);
    game.Press("column_3").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}
