#include "engine/ui/image.h"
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

TEST(TurnipTeeth, AreContentAfterASkipWhateverBurns) {
    MiniGame game("mg_turnip_teeth");
    for (const char* candle : {"candle_7", "candle_3"}) game.Press(candle).Settle();
    EXPECT_TRUE(game.IsShown("turnip_2/cross"));
    game.Skip();
    const auto expectContent = [&] {
        EXPECT_TRUE(game.IsWon());
        for (int i = 1; i <= 6; ++i) {
            const std::string turnip = "turnip_" + std::to_string(i);
            EXPECT_FALSE(game.IsShown(turnip + "/cross"));
            EXPECT_EQ(game.Get<Tintable>(turnip + "/content").GetColor().a, 1);
        }
    };
    expectContent();
    game.Screenshot("turnip_teeth_4_skipped").Restart().Wait(0.5f);
    expectContent();
}
