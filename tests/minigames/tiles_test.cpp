#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Tiles, IsWonWhenEveryTileIsAtHome) {
    MiniGame game("mg_tiles");
    const auto trade = [&](const std::string& first, const std::string& second) {
        game.Press("tile_" + first).Press("tile_" + second).Settle();
    };
    game.Point({-600, 300}).Screenshot("tiles_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_5"))) << "this layer holds it fast";
    trade("1", "2");
    trade("2", "3");
    trade("4", "9");
    trade("8", "12");
    trade("9", "10");
    trade("10", "12");
    game.Press("tile_12").Wait(0.5f).Screenshot("tiles_2_picked").Press("tile_6").Wait(0.2f);
    game.Screenshot("tiles_3_travel").Settle().Wait(0.6f).Point({-600, 300}).Screenshot("tiles_4_half");
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_12"))) << "what is at home is no piece any more";

    game.Press("lever").Settle().Wait(0.3f).Screenshot("tiles_5_night").Restart();
    trade("5", "11");
    EXPECT_FALSE(game.IsWon());
    trade("6", "7");
    game.Wait(0.6f).Settle().Screenshot("tiles_6_won");
    EXPECT_TRUE(game.IsWon());
}
