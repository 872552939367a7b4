#include "engine/objects/scene_object.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(SunAndMoon, LeadFromASnowmanToADuckInABoot) {
    MiniGame game("mg_sun_and_moon");
    game.Screenshot("sun_and_moon_1_start");
    game.Press("snowman").Press("bud").Press("light").Press("frog").Settle();  // nobody has to wait
    game.Screenshot("sun_and_moon_2_night").Restart();
    game.Press("shutters").Settle().Press("light").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("sun_and_moon_3_morning").Press("duck").Wait(4.4f).Screenshot("sun_and_moon_4_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(SunAndMoon, WhatComesTooEarlyOrInTheWrongLightBringsBackTheSnow) {
    MiniGame game("mg_sun_and_moon");
    const std::string start = game.Saved();
    for (const char* thing : {"bud", "frog", "shutters", "duck"}) {
        game.Press(thing).Wait(1.8f).Screenshot(std::string("sun_and_moon_5_early_") + thing).Settle();
        EXPECT_EQ(game.Saved(), start) << thing;
        EXPECT_TRUE(game.IsShown(thing));
    }
    game.Press("snowman").Settle();
    EXPECT_NE(game.Saved(), start);
    game.Press("light").Settle().Press("bud").Wait(1);
    EXPECT_TRUE(game.IsShown("lily")) << "it blooms at night all the same";
    game.Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_TRUE(game.IsShown("snowman"));
    EXPECT_FALSE(game.IsShown("lily"));
    EXPECT_TRUE(game.IsShown("light/sun"));
}

TEST(AnySunAndMoon, LamentALossOnlyForAWhile) {
    const auto thing = [](const std::string& name, float x, const std::string& number) {
        return Picture(name, {x, 0},
                       R"({ "type": "ClickZone", "_actionSteps": [ { "BOUNDEVENT": [ {
                            "target": "/game:MmgEnchantment", "method": "Save", "argument": )" +
                           number + " } ] } ] }");
    };
    SmallGame game(
        "[" + thing("first", -200, "0") + "," + thing("second", 200, "1") + "," + Off(Picture("alas", {0, 200})) + "]",
        R"({ "type": "MmgEnchantment", "_rightStructOrder": [ { "Actions": "first" }, { "Actions": "second" } ],
             "_loseSteps": [ { "PUTONLOCATION": "alas" }, { "WAITFORSECONDS": 1 } ] })");
    game.Press("second").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("alas"));
    game.Wait(1).Settle();
    EXPECT_FALSE(game.IsShown("alas"));
}
