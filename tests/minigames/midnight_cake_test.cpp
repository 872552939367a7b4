#include "engine/ui/canvas_group.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(MidnightCake, IsFoundOutByWhatSticksToWhoeverAteIt) {
    MiniGame game("mg_midnight_cake");
    const auto isLaid = [&](const std::string& place) { return game.Get<CanvasGroup>(place + "/laid").Alpha() > 0.5f; };
    game.Screenshot("midnight_cake_1_night").Drag("flour", "handle").Settle();
    EXPECT_FALSE(isLaid("handle")) << "nobody steps on a handle";
    game.Drag("flour", "mat").Settle();
    EXPECT_TRUE(game.IsShown("flour")) << "there is some left";
    game.Drag("flour", "rug").Settle().Restart();
    EXPECT_FALSE(game.IsShown("flour"));
    game.Drag("paint", "bell").Settle().Drag("paint", "handle").Settle().Screenshot("midnight_cake_2_laid");
    game.Drag("glue", "chair").Settle().Wait(2).Screenshot("midnight_cake_3_morning");

    game.Press("berta").Settle().Restart();
    EXPECT_FALSE(game.IsShown("berta")) << "she has gone back to her kitchen";
    EXPECT_FALSE(game.IsWon());
    game.Press("dumble").Wait(0.7f).Screenshot("midnight_cake_4_chair").Settle();
    EXPECT_TRUE(game.IsWon());
}
