#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(SunnyStreet, HasLightInEveryWindow) {
    MiniGame game("mg_sunny_street");
    const auto lift = [&](int steps) {
        for (int i = 0; i < std::abs(steps); ++i) game.Press(steps > 0 ? "up" : "down");
    };
    game.Screenshot("sunny_street_1_start");
    lift(1);
    game.Press("gear");
    lift(5);  // no farther than the next one can sink
    game.Press("gear");
    lift(1);
    game.Settle().Screenshot("sunny_street_2_half").Restart();
    game.Press("house_4");
    lift(-1);
    game.Press("house_5");
    lift(1);
    EXPECT_FALSE(game.IsWon());
    game.Press("house_6");
    lift(-1);
    game.Wait(1).Screenshot("sunny_street_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
