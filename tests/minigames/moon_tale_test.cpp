#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(MoonTale, IsToldInItsOrder) {
    MiniGame game("mg_moon_tale");
    const auto tell = [&](int slide, int hole) {
        game.Drag("loose/slide_" + std::to_string(slide), "wheel/hole_" + std::to_string(hole)).Settle().Wait(0.5f);
    };
    game.Point({-600, -300}).Screenshot("moon_tale_1_start");
    const std::string start = game.Saved();
    tell(4, 1);
    EXPECT_EQ(game.Saved(), start) << "nobody has caught a fish for supper yet";
    EXPECT_FALSE(game.Find("hole_2").IsActiveInHierarchy()) << "only the next place is to be seen";
    tell(1, 1);
    tell(2, 2);
    game.Screenshot("moon_tale_2_half");
    game.CloseAndReopen();
    tell(4, 3);
    for (int i = 3; i < 6; ++i) tell(i, i);
    EXPECT_FALSE(game.IsWon());
    game.Drag("loose/slide_6", "wheel/hole_6").Wait(1.8f).Screenshot("moon_tale_3_turns").Settle();
    game.Until("the story has gone round", [&] { return game.IsWon(); }).Screenshot("moon_tale_4_won");
}
