#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WindVanes, IsWonWhenAllPointWithTheWind) {
    MiniGame game("mg_wind_vanes");
    const auto trade = [&](int first, int second) {
        game.Press("vane_" + std::to_string(first)).Press("vane_" + std::to_string(second)).Settle();
    };
    const std::string start = game.Saved();
    game.Point({-600, 300}).Screenshot("wind_vanes_1_start");
    trade(1, 2);
    EXPECT_EQ(game.Saved(), start) << "a fish has no use for a swallow's wind";

    trade(1, 11);
    trade(8, 11);
    trade(2, 12);
    game.Press("vane_6").Wait(0.6f).Screenshot("wind_vanes_2_picked").Press("vane_12").Wait(0.2f);
    game.Screenshot("wind_vanes_3_turning").Settle().Restart();
    trade(4, 6);
    trade(5, 10);
    trade(9, 10);
    trade(7, 9);
    EXPECT_FALSE(game.IsWon());
    trade(3, 8);
    EXPECT_TRUE(game.IsWon());
    game.Point({-600, 300}).Wait(0.2f).Screenshot("wind_vanes_4_won");
}
