#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(SunAndMoon, LeadFromASnowmanToADuckInABoot) {
    MiniGame game("mg_sun_and_moon");
    game.Screenshot("sun_and_moon_1_start");
    game.Press("snowman").Settle().Press("bud").Settle().Press("light").Settle().Press("frog").Settle();
    game.Screenshot("sun_and_moon_2_night").Restart();
    game.Press("shutters").Settle().Press("light").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("sun_and_moon_3_morning").Press("duck").Wait(3.4f).Screenshot("sun_and_moon_4_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(SunAndMoon, WhatComesTooEarlyOrInTheWrongLightBringsBackTheSnow) {
    MiniGame game("mg_sun_and_moon");
    const std::string start = game.Saved();
    game.Press("bud").Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Press("snowman").Settle();
    EXPECT_NE(game.Saved(), start);
    game.Press("light").Settle().Press("bud").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_TRUE(game.IsShown("snowman/before"));
    EXPECT_TRUE(game.IsShown("light/sun"));
}
