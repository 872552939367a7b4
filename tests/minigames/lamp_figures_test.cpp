#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LampFigures, IsWonWhenEveryLampBurns) {
    MiniGame game("mg_lamp_figures");
    const auto trade = [&](int first, int second) {
        game.Press("figure_" + std::to_string(first)).Press("figure_" + std::to_string(second)).Settle();
    };
    const auto burns = [&](const char* lamp) { return game.Get<Tintable>(lamp).GetColor().a == 1; };
    game.Wait(0.6f).Point({-640, 0}).Screenshot("lamp_figures_1_start");
    EXPECT_TRUE(burns("place_5/lamp_anchor"));
    EXPECT_FALSE(burns("place_5/lamp_star")) << "each lamp of a place has a will of its own";

    trade(1, 4);
    trade(2, 6);
    game.Press("figure_3").Wait(0.6f).Screenshot("lamp_figures_2_picked").Press("figure_8").Wait(0.4f);
    game.Screenshot("lamp_figures_3_trading").Settle().Restart();
    trade(5, 3);
    EXPECT_FALSE(game.IsWon());
    trade(2, 7);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("lamp_figures_4_won");
}
