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
    game.Drag("glue", "chair")
        .Wait(2)
        .Screenshot("midnight_cake_2_visited")
        .Settle()
        .Wait(2)
        .Screenshot("midnight_cake_3_morning");

    const auto guest = [&] { return game.Find("chair_4/guest").Children().front()->Name(); };
    for (int morning = 0; morning < 6; ++morning) {
        const std::string former = guest();
        const Vec2 innocent = game.Find("chair_1").Position();
        game.Press("chair_1").Settle().Restart();
        EXPECT_FALSE(game.IsWon());
        EXPECT_NE(guest(), former) << "somebody else was hungry";
        EXPECT_NE(Vec2(game.Find("chair_4").Position()), innocent)
            << "pressing one place again and again never finds him";
    }
    game.Screenshot("midnight_cake_4_another_morning").Press("chair_4").Wait(0.7f).Screenshot("midnight_cake_5_chair");
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}
