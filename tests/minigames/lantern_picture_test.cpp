#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LanternPicture, IsWonWhenTheWholeHouseIsAwake) {
    MiniGame game("mg_lantern_picture");
    const auto trade = [&](int first, int second) {
        game.Press("tile_" + std::to_string(first)).Press("tile_" + std::to_string(second)).Settle();
    };
    game.Point({-640, 0}).Screenshot("lantern_picture_1_start");
    for (const auto& [first, second] : {std::pair{1, 8}, {2, 10}, {3, 12}, {5, 12}, {7, 12}, {9, 14}})
        trade(first, second);
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_9"))) << "what is at home is no piece any more";
    game.Press("tile_10").Wait(0.6f).Screenshot("lantern_picture_2_picked").Press("tile_11").Wait(0.25f);
    game.Screenshot("lantern_picture_3_on_their_way").Settle().Restart();
    for (const auto& [first, second] : {std::pair{12, 13}, {13, 17}, {16, 20}}) trade(first, second);
    EXPECT_FALSE(game.IsWon());
    game.Press("tile_19").Press("tile_20").Settle().Screenshot("lantern_picture_4_won");
    EXPECT_TRUE(game.IsWon());
}
