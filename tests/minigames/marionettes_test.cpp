#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Marionettes, AreWonWhenTheirShadowsJoin) {
    MiniGame game("mg_marionettes");
    const auto trade = [&](const char* first, const char* second) { game.Press(first).Press(second).Settle(); };
    const auto standsBelowItsShadow = [&](const char* figure, const char* shadow) {
        return game.Find(figure).Position().x == game.Find(shadow).Position().x;
    };
    game.Point({-640, 0}).Screenshot("marionettes_1_start");
    trade("clock", "teapot");
    EXPECT_TRUE(standsBelowItsShadow("clock", "shadow_1"));
    trade("hat", "umbrella");
    game.Press("clock").Wait(0.2f).Screenshot("marionettes_2_picked").Press("boot").Wait(0.2f);
    game.Screenshot("marionettes_3_on_their_way").Settle().Restart();
    EXPECT_TRUE(standsBelowItsShadow("clock", "shadow_1"));

    trade("bell", "lantern");
    trade("plant", "clock");
    EXPECT_FALSE(game.IsWon());
    trade("hat", "bell");
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.2f).Screenshot("marionettes_4_won");
}
