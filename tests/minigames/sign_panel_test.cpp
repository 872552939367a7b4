#include "core/scene_transition.h"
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
    game.Point(game.Find("cat").Position()).Frames(2);
    EXPECT_TRUE(game.IsShown("lady/light") && !game.IsShown("cat/light/frame")) << "she turns over and sleeps on";
    game.Point(game.Find("boy").Position()).Frames(2);
    EXPECT_TRUE(game.IsShown("cat/light/frame"));
    game.Point({-600, 300}).Frames(2);
    EXPECT_FALSE(game.IsShown("boy/light"));

    press({"captain", "cat", "boy"});
    game.Screenshot("sign_panel_3_awake");
    EXPECT_FALSE(game.IsWon()) << "the last one has woken the cat";
    game.Restart();
    press({"boy", "girl", "fisher", "baker", "cat", "lady"});
    EXPECT_FALSE(game.IsWon()) << "only the cat's snore can put out the lady's light";
    game.Press("cat").Wait(2.5f).Screenshot("sign_panel_4_surprise").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(SignPanel, LetsTheStartledCatBePoked) {
    MiniGame game("mg_sign_panel");
    for (const char* window : {"captain", "girl", "fisher", "baker", "lady", "cat"}) game.Press(window).Settle();
    ASSERT_TRUE(game.IsWon());
    const auto isThere = [] { return SceneTransition::CurrentSceneName() == "mg_sign_panel"; };
    game.Wait(0.8f).Press("startled").Wait(0.15f).Screenshot("sign_panel_5_poked").Wait(1);
    EXPECT_TRUE(isThere());
    game.Press(Vec2{-600, 0}).Wait(1.5f);
    EXPECT_FALSE(isThere()) << "whoever presses elsewhere has seen enough";
}
