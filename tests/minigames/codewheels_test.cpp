#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Codewheels, IsWonWhenEachWheelShowsItsSign) {
    MiniGame game("mg_codewheels");
    const auto turn = [&](const std::string& button, int times) {
        for (int i = 0; i < times; ++i) game.Press(button);  // faster than it rolls
        game.Wait(0.35f * static_cast<float>(times)).Settle();
    };
    game.Press("wheel_4/up").Wait(0.15f).Screenshot("codewheels_1_rolls").Wait(0.3f);
    turn("wheel_4/up", 1);  // back over the first sign to the last ones
    turn("wheel_1/down", 1);
    turn("wheel_2/down", 2);
    game.Screenshot("codewheels_2_nearly").Restart();
    EXPECT_FALSE(game.IsWon());
    turn("wheel_3/up", 1);
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("codewheels_3_won");
}
