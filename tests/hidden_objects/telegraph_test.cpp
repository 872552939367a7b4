#include "core/player_info.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Telegraph, ThreeCaptainsAreServedSideBySide) {
    HiddenScene game("ho_telegraph");
    const auto find = [&](std::initializer_list<const char*> things) {
        for (const char* thing : things) game.Press(std::string("things/") + thing).Wait(0.5f);
    };
    const auto isReady = [&](const std::string& captain) {
        return game.Get<Tintable>("ship_" + captain + "_ready").GetColor().a == 1;
    };
    const auto canBeFound = [&](const std::string& thing) {
        const auto open = game.WhatCanBePressed();
        return std::find(open.begin(), open.end(), &game.Find("things/" + thing)) != open.end();
    };
    game.Screenshot("telegraph_1").Screenshot("telegraph_1_phone", 1707, 768);
    EXPECT_FALSE(canBeFound("violin")) << "nobody has ordered it yet";
    find({"tarp", "bucket", "hourglass_done"});
    game.Wait(1);
    EXPECT_TRUE(canBeFound("violin"));
    find({"violin", "compass"});
    game.Restart().Wait(1);
    EXPECT_FALSE(canBeFound("violin"));
    find({"bell"});
    game.Wait(1).Screenshot("telegraph_2_one_served");
    EXPECT_TRUE(isReady("finch") && !isReady("bramble"));

    find({"cloche", "cheese_wedge", "sack", "socks", "telescope"});
    game.Wait(1);
    find({"parrot", "teapot", "soap"});
    game.Wait(1).Press("things/honey_pot").Wait(1.5f).Screenshot("telegraph_3_served").Wait(3);

    // By night they wire once more, and by the letter.
    game.HearOut().Wait(1).Screenshot("telegraph_4_at_sea");
    find({"lobster", "hammer", "left_drawer", "scissors", "frog", "right_drawer", "magnet", "mushroom"});
    game.Wait(1).Screenshot("telegraph_5_drawers");
    find({"penguin", "trumpet", "pineapple"});
    game.Wait(1).Screenshot("telegraph_6_thanks");
    game.Wait(3).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_telegraph", "win_ho_telegraph"));
}

TEST(Telegraph, ALaterOrderIsFoldedUntilTheFirstOneIsServed) {
    HiddenScene game("ho_telegraph");
    const auto isFolded = [&](const std::string& captain) {
        return game.Get<Tintable>("orders/" + captain + "_folded").GetColor().a > 0;
    };
    EXPECT_TRUE(isFolded("finch"));
    for (const char* thing : {"tarp", "bucket", "hourglass_done"}) game.Press(std::string("things/") + thing).Wait(1);
    EXPECT_FALSE(isFolded("finch"));
    EXPECT_TRUE(isFolded("oake"));
    game.Restart().Wait(1);
    EXPECT_FALSE(isFolded("finch"));
}

TEST(Telegraph, CanBeWonInAnyOrder) {
    HiddenScene game("ho_telegraph");
    for (unsigned seed = 0; seed < 8; ++seed) {
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok").Settle();
        EXPECT_TRUE(PlayerInfo::IsEventDone("ho_telegraph", "win_ho_telegraph"));
        game.BeginAnew("ho_telegraph");
    }
}
