#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Runaways, IsWonWhenEverybodyRunsFromWhoeverIsBehind) {
    MiniGame game("mg_runaways");
    game.Screenshot("runaways_1_start").Screenshot("runaways_1_wide", 1600, 720);
    const std::string start = game.Saved();
    game.Press("tub").Settle();
    EXPECT_NE(game.Saved(), start) << "all can go to the centre";
    const std::string moved = game.Saved();
    game.Press("dog").Settle();
    EXPECT_EQ(game.Saved(), moved) << "two places away";
    game.Reset();
    for (const char* rider : {"mouse", "tub", "cat", "mouse", "dog", "elephant", "tub", "dog"})
        game.Press(rider).Settle();
    game.Wait(1.5f).Screenshot("runaways_2_won").Wait(3);
    EXPECT_TRUE(game.IsWon());
}
