#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(SignPanel, IsWonWhenAllWindowsAreLit) {
    MiniGame game("mg_sign_panel");
    game.Screenshot("sign_panel_1_start").Point(game.Find("boat").Position()).Frames(2).Screenshot("sign_panel_2_glow");
    for (const char* sign : {"boat", "wave", "anchor"}) EXPECT_TRUE(game.IsShown(sign + std::string("/light"))) << sign;
    EXPECT_FALSE(game.IsShown("moon/light")) << "it stays as it is";
    game.Point({-600, 300}).Frames(2);
    EXPECT_FALSE(game.IsShown("boat/light"));

    game.Press("moon").Settle().Press("star").Settle().Restart();
    game.Press("boat").Settle().Press("leaf").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("anchor").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("sign_panel_3_won");
}
