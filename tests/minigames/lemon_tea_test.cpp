#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LemonTea, IsMadeOnceCurrentComesThroughAllHandles) {
    MiniGame game("mg_lemon_tea");
    game.Screenshot("lemon_tea_1_start").Screenshot("lemon_tea_1_start_phone", 1707, 768);
    const auto slide = [&](const std::string& handle, const std::string& stop) {
        game.Drag(game.Find("handle_" + handle).Position(), game.Find("stop_" + handle + "_" + stop).Position());
        game.Settle().Wait(0.5f);
    };
    slide("1_1", "2");
    slide("1_2", "4");
    slide("2_1", "3");
    game.Restart().Screenshot("lemon_tea_2_half");
    slide("2_2", "2");
    slide("3_1", "2");
    EXPECT_FALSE(game.IsWon());
    slide("3_2", "2");
    game.Screenshot("lemon_tea_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
