#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(DustyShelf, IsAsItWasBeforeTheNight) {
    MiniGame game("mg_dusty_shelf");
    const auto answer = [&](const std::string& question, int number) {
        EXPECT_TRUE(game.IsShown(question));
        game.Press(question + "/answer_" + std::to_string(number)).Wait(1.2f).Settle();
    };
    game.Wait(0.5f).Screenshot("dusty_shelf_1_when");
    answer("when", 3);
    answer("what", 1);
    game.Screenshot("dusty_shelf_2_who").Restart();
    answer("who", 1);
    EXPECT_TRUE(game.IsShown("when")) << "one good answer isn't enough";
    answer("when", 1);
    answer("what", 2);
    answer("who", 4);
    game.Wait(1).Settle().Screenshot("dusty_shelf_3_shelf");

    const std::string before = game.Saved();
    game.Press("things/clock").Wait(0.6f).Screenshot("dusty_shelf_4_under").Press(Vec2{0, 0}).Wait(0.6f);
    game.Drag("things/teapot", "marks/clock/slot").Wait(0.6f);
    game.Drag("things/yarn", "marks/teapot/slot").Wait(0.6f);
    EXPECT_EQ(game.Saved(), before);
    for (const std::string thing : {"clock", "cup", "teapot", "amphora", "honey"})
        game.Drag("things/" + thing, "marks/" + thing + "/slot").Wait(0.6f);
    game.Screenshot("dusty_shelf_5_almost").Restart();
    game.Drag("things/hourglass", "marks/hourglass/slot").Wait(3.2f).Screenshot("dusty_shelf_6_she");
    game.Until("she has looked at the jar", [&] { return game.IsWon(); });
}
