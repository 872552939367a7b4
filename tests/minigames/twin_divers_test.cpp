#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(TwinDivers, ReachTheWaterTogetherIfTheWayIsMadeFromBelow) {
    MiniGame game("mg_twin_divers");
    const std::string start = game.Saved();
    game.Screenshot("twin_divers_1_start");
    for (const char* arrow : {"right_6", "left_5", "left_4", "right_3", "left_2"}) game.Press(arrow).Settle();
    game.Screenshot("twin_divers_2_open").Restart();
    EXPECT_FALSE(game.IsWon());
    game.Press("right_1").Settle();
    game.Screenshot("twin_divers_3_won");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(TwinDivers, ClimbUpAgainIfOneFallsDeeperThanTheOther) {
    MiniGame game("mg_twin_divers");
    const std::string start = game.Saved();
    const float top = game.Find("twin_1").Position().y;
    game.Press("right_1").Wait(1.3f);
    game.Screenshot("twin_divers_4_apart");
    EXPECT_NE(game.Find("twin_1").Position().y, game.Find("twin_2").Position().y);
    game.Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_EQ(game.Find("twin_1").Position().y, top);
    EXPECT_EQ(game.Find("twin_2").Position().y, top);
}
