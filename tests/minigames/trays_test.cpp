#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Trays, SlideUntilSomethingStopsThem) {
    MiniGame game("mg_trays");
    const auto flick = [&](const char* tray, Vec2 way) {
        const Vec2 from = game.Find(tray).Position();
        game.Drag(from, from + way * 90).Wait(1.2f);
    };
    const Vec2 up{0, 1}, down{0, -1}, left{-1, 0}, right{1, 0};
    game.Screenshot("trays_1_start");
    const std::string start = game.Saved();
    flick("sunflowers", right);
    EXPECT_EQ(game.Saved(), start) << "the mushrooms stand there";

    flick("tulips", right);
    flick("tulips", down);
    game.Press("carrots").Frames(5).Screenshot("trays_2_chosen");
    game.Press(Vec2(game.Find("carrots").Position()) + up * 120).Wait(1.2f);  // two presses do as well
    flick("carrots", left);
    game.Restart();
    flick("sunflowers", down);
    flick("sunflowers", right);
    flick("sunflowers", down);
    flick("mushrooms", down);
    EXPECT_FALSE(game.IsWon());
    flick("sunflowers", left);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}
