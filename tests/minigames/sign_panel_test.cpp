#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(SignPanel, IsWonWhenOnlyTheCatHasLight) {
    MiniGame game("mg_sign_panel");
    const auto press = [&](std::initializer_list<const char*> windows) {
        for (const char* window : windows) game.Press(window).Settle();
    };
    game.Screenshot("sign_panel_1_start")
        .Point(game.Find("baker").Position())
        .Frames(2)
        .Screenshot("sign_panel_2_glow");
    for (const char* called : {"baker", "lady", "fisher"})
        EXPECT_TRUE(game.IsShown(called + std::string("/light"))) << called;
    EXPECT_FALSE(game.IsShown("girl/light")) << "she stays as she is";
    game.Point({-600, 300}).Frames(2);
    EXPECT_FALSE(game.IsShown("baker/light"));

    press({"captain", "fisher", "boy"});
    game.Screenshot("sign_panel_3_awake");
    EXPECT_FALSE(game.IsWon()) << "the last one has woken the cat";
    game.Restart();
    press({"boy", "girl", "fisher", "baker"});
    EXPECT_FALSE(game.IsWon());
    game.Press("lady").Wait(2.5f).Screenshot("sign_panel_4_surprise").Settle();
    EXPECT_TRUE(game.IsWon());
}

// In her sleep she pulls a neighbour's cord, and sleeps on.
TEST(SignPanel, LetsTheCatSleepWhoeverPressesHer) {
    MiniGame game("mg_sign_panel");
    for (const char* window : {"captain", "girl", "baker", "cat", "lady"}) game.Press(window).Settle();
    EXPECT_FALSE(game.IsWon()) << "it has changed the lady's light";
    game.Press("cat").Settle();
    EXPECT_TRUE(game.IsWon());
}
