#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(GardenPath, IsWonWhenEveryTileIsHome) {
    MiniGame game("mg_garden_path");
    game.Settle().Screenshot("garden_path_1_start");
    const std::string start = game.Saved();
    game.Press("turn").Settle();
    EXPECT_EQ(game.Saved(), start) << "nothing is selected";
    game.Press("piece_1").Settle();
    EXPECT_EQ(game.Saved(), start) << "it is only chosen";
    for (int i = 0; i < 3; ++i) {
        game.Press("piece_1/chosen/again").Settle();
        EXPECT_EQ(game.Saved() == start, i == 2) << "pressed again it turns, and three thirds are a whole turn";
    }

    const auto turnHome = [&](int piece, int times) {
        if (piece != 1) game.Press("piece_" + std::to_string(piece));  // that one is still chosen
        for (int i = 0; i < times; ++i) game.Press("turn").Settle();
    };
    const int starts[] = {1, 2, 1, 0, 2, 1, 2, 1, 2, 2, 0, 1, 1, 2, 1, 2};  // thirds of a turn away from home
    for (int i = 0; i < 16; ++i) {
        if (i == 8) game.Screenshot("garden_path_2_half").Restart().Settle();
        EXPECT_FALSE(game.IsWon());
        if (starts[i] > 0) turnHome(i + 1, 3 - starts[i]);
    }
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("garden_path_3_won");
}
