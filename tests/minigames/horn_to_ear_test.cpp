#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(HornToEar, PassesTheWordOnToAllWheelsAndGuests) {
    MiniGame game("mg_horn_to_ear");
    game.Screenshot("horn_to_ear_1_start").Screenshot("horn_to_ear_1_start_phone", 1707, 768);
    const Vec3 home = game.Find("rabbit").Position();
    game.Drag("rabbit", "perch_1").Settle();
    const Vec3 perch = game.Find("rabbit").Position();
    EXPECT_NE(perch, home);
    const auto turn = [&](const char* wheel, int times) {
        for (int i = 0; i < times; ++i) game.Press(wheel).Settle();
    };
    game.Drag("parrot_1", "perch_1").Settle();
    EXPECT_NE(game.Find("parrot_1").Position(), perch) << "somebody sits there";
    turn("wheel_1", 4);
    EXPECT_EQ(game.Find("rabbit").Position(), home) << "nobody stays beside a wheel that turns";

    turn("wheel_1", 2);
    turn("wheel_3", 3);
    turn("wheel_4", 2);
    turn("wheel_5", 2);
    game.Drag("parrot_1", "perch_1").Settle().Restart();
    EXPECT_TRUE(game.IsShown("parrot_1/glad"));
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("horn_to_ear_2_half").Drag("parrot_2", "perch_2").Settle().Drag("rabbit", "perch_3").Settle();
    game.Screenshot("horn_to_ear_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
