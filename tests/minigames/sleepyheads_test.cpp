#include "engine/ui/canvas_group.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Sleepyheads, GetUpOneAfterTheOther) {
    MiniGame game("mg_sleepyheads");
    const auto press = [&](const std::string& lens, int times) {
        for (int i = 0; i < times; ++i) game.Press(lens).Wait(0.1f);
        game.Wait(0.9f);
    };
    game.Wait(0.3f).Screenshot("sleepyheads_1_start");
    EXPECT_TRUE(game.IsShown("flower_3/asleep/yawn"));
    press("lens_a", 1);
    EXPECT_TRUE(game.IsShown("flower_3/asleep/yawn")) << "the other one wanted five more minutes";
    press("lens_a", 2);
    press("lens_b", 3);
    EXPECT_TRUE(game.IsShown("flower_2/asleep/yawn"));
    press("lens_a", 2);
    press("lens_a", 2);
    game.Screenshot("sleepyheads_2_half").Restart();
    EXPECT_TRUE(game.IsShown("flower_4/asleep/yawn"));
    press("lens_b", 3);
    press("lens_a", 3);
    press("lens_c", 3);
    press("lens_a", 2);
    press("lens_a", 2);
    EXPECT_FALSE(game.IsWon());
    press("lens_c", 2);
    game.Wait(0.9f).Screenshot("sleepyheads_3_awake");
    game.Until("they are all up", [&] { return game.IsWon(); });
}

TEST(Sleepyheads, AllSleepAfterAResetInTheMiddleOfAYawn) {
    MiniGame game("mg_sleepyheads");
    for (int i = 0; i < 4; ++i) game.Press("lens_b").Wait(0.1f);
    EXPECT_EQ(game.Wait(1).Find("flower_1/asleep").LocalAngle(), 0) << "woken too early, again and again";
    for (int i = 0; i < 3; ++i) game.Press("lens_a").Wait(0.1f);
    for (int i = 0; i < 3; ++i) game.Press("lens_b").Wait(0.1f);
    game.Reset().Wait(1);
    EXPECT_EQ(game.Get<CanvasGroup>("flower_3/asleep").Alpha(), 1);
    EXPECT_EQ(game.Get<CanvasGroup>("flower_3/open").Alpha(), 0);
}
