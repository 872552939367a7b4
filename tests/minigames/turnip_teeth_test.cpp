#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(TurnipTeeth, EachGetsAsManyCandlesAsItHasTeeth) {
    MiniGame game("mg_turnip_teeth");
    game.Screenshot("turnip_teeth_1_start");
    for (const char* candle : {"candle_1", "candle_2", "candle_3", "candle_6"}) game.Press(candle).Settle();
    EXPECT_TRUE(game.IsShown("turnip_2/cross")) << "it has one tooth, and three candles";
    game.Wait(0.3f).Screenshot("turnip_teeth_2_cross").Restart();
    EXPECT_TRUE(game.IsShown("candle_6/flame"));
    for (const char* candle : {"candle_2", "candle_3", "candle_4", "candle_5", "candle_8"}) game.Press(candle).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("candle_10").Wait(0.8f).Screenshot("turnip_teeth_3_content");
    game.Until("they have laughed", [&] { return game.IsWon(); });
}
