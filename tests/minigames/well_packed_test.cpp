#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WellPacked, IsWonWhenNothingLiesOnAnythingLighter) {
    MiniGame game("mg_well_packed");
    game.Screenshot("well_packed_1_start");
    game.Press("drawer_anchor").Press("drawer_feather").Settle();
    EXPECT_TRUE(game.IsShown("drawer_feather/latch"));
    EXPECT_FALSE(game.PlaceToPress(game.Find("drawer_feather"))) << "what lies right stays there";
    EXPECT_FALSE(game.IsShown("drawer_anchor/latch"));

    game.Drag("drawer_elephant", "drawer_teapot").Settle().Restart();
    EXPECT_TRUE(game.IsShown("drawer_elephant/latch"));
    game.Screenshot("well_packed_2_half");
    game.Drag("drawer_egg", "drawer_teapot").Settle().Press("drawer_toolbox").Press("drawer_teapot").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("drawer_cat", "drawer_anchor").Wait(2).Screenshot("well_packed_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
