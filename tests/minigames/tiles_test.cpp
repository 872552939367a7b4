#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Tiles, ItsLeverMayBePulled) {
    MiniGame game("mg_tiles");
    const Vec2 knob = game.Find("lever").Position() + Vec2{0, 70};
    game.Drag(knob, knob - Vec2{0, 140}).Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsShown("lever/down"));
    game.Drag(knob - Vec2{0, 140}, knob).Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsShown("lever/up"));
}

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

// A quick hand presses a tile on its way home, or drags another one onto it: nobody is to lead an invisible one about.
TEST(Tiles, AreNoPiecesAnyMoreOnceTheyAreAtHome) {
    MiniGame game("mg_tiles");
    const auto tiles = [&] { return game.Saved().substr(0, game.Saved().find("IsFirstLayer")); };
    const std::function<void()> ways[] = {
        [&] { game.Press("tile_2").Wait(0.25f).Press("tile_1"); },
        [&] { game.Drag("tile_2", "tile_1").Wait(1); },
    };
    for (const auto& trade : ways) {
        game.Reset().Press("tile_1").Settle();
        trade();
        game.Settle().Wait(0.6f);
        const std::string traded = tiles();
        game.Press("tile_3").Settle();
        EXPECT_EQ(tiles(), traded);
    }
}
