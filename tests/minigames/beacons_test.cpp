#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Beacons, IsWonWhenEveryBeamFallsIntoFog) {
    MiniGame game("mg_beacons");
    for (const int eddy : {1, 4, 3}) {
        EXPECT_FALSE(game.IsWon());
        game.Press("round_" + std::to_string(eddy)).Settle().Screenshot("beacons_2_half");
    }
    game.Wait(0.8f).Screenshot("beacons_3_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

TEST(Beacons, AreLitForWhoeverLeavesDuringTheLastMove) {
    MiniGame game("mg_beacons");
    for (const int eddy : {1, 4}) game.Press("round_" + std::to_string(eddy)).Settle();
    game.Press("round_3").Wait(0.1f).Restart();
    game.Until("it is won", [&] { return game.IsWon(); });
}
