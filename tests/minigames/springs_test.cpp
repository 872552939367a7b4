#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Springs, AreWonWhenAllStandLevel) {
    MiniGame game("mg_springs");
    const auto trade = [&](const char* first, const char* second) {
        game.Press(first).Settle().Press(second).Settle();
    };
    const auto height = [&](const char* animal) { return game.Find(animal).Position().y; };
    game.Point({-640, 0}).Screenshot("springs_1_start");
    const float before = height("mouse");
    trade("duck", "mouse");
    EXPECT_GT(height("mouse"), before) << "a stiffer spring gives way less";
    const float level = height("mouse");

    trade("whale", "rabbit");
    game.Press("elephant").Settle().Screenshot("springs_2_picked").Press("rooster").Wait(0.3f);
    game.Screenshot("springs_3_trading").Settle().Restart();
    EXPECT_NEAR(height("mouse"), level, 0.01f) << "they sink again when the player comes back";
    trade("rabbit", "turtle");
    trade("rooster", "turtle");
    EXPECT_FALSE(game.IsWon());
    trade("turtle", "mouse");
    EXPECT_TRUE(game.IsWon());
    EXPECT_NEAR(height("whale"), height("mouse"), 1);
    game.Wait(0.2f).Screenshot("springs_4_won");
}

TEST(Springs, TellWhoIsRightOnceTheyAreAtRest) {
    MiniGame game("mg_springs");
    const auto light = [&] { return game.Get<Tintable>("cell_3/right").GetColor().a; };
    game.Settle().Press("duck").Settle().Press("mouse").Wait(0.9f);
    EXPECT_EQ(light(), 0) << "it is still sinking";
    game.Settle().Wait(0.6f);
    EXPECT_EQ(light(), 1);

    game.Skip().Wait(0.2f);
    game.Until("it is won", [&] { return game.IsWon(); });
    EXPECT_EQ(light(), 1);
}

TEST(Springs, AreSeenThoughTheyWaitedSwitchedOff) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "MmgLongtimefriendshipStage", "_items": ["../bear"], "_cells": ["../swing"],
                "_startState": [0], "_winState": [0] } ] },
        { "name": "bear", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MmgLongtimefriendshipItem" } ] },
        { "name": "swing", "components": [ { "type": "MmgLongtimefriendshipCell", "springImage": "../spring" } ] },
        { "name": "spring", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [20, 200] }, { "type": "Image" } ] } ])");
    EXPECT_TRUE(game.IsShown("spring"));
    game.Warned("is solved before it is played");  // there is only one bear
}
