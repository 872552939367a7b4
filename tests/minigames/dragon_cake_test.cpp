#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(DragonCake, BurnsWhenTheDragonHasStoppedEverywhereOnce) {
    MiniGame game("mg_dragon_cake");
    game.Screenshot("dragon_cake_1_start");
    game.Press("biscuit_2").Wait(0.7f).Screenshot("dragon_cake_2_sneezes").Settle();
    EXPECT_EQ(game.Get<Tintable>("candle_7/flame").GetColor().a, 0) << "it burned already";
    game.Press("biscuit_3").Settle().Press("biscuit_3").Wait(0.6f).Screenshot("dragon_cake_3_lights").Settle();
    EXPECT_EQ(game.Get<Tintable>("candle_5/flame").GetColor().a, 0);
    game.Reset();
    for (const char* biscuit :
         {"biscuit_2", "biscuit_3", "biscuit_3", "biscuit_2", "biscuit_3", "biscuit_2", "biscuit_3"})
        game.Press(biscuit).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("biscuit_2").Wait(1.6f).Screenshot("dragon_cake_4_burns");
    game.Until("it is proud", [&] { return game.IsWon(); });
}
