#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(AnimalBand, IsWonWhenEverybodyHasTheirInstrument) {
    MiniGame game("mg_animal_band");
    for (const char* control : {"right_gear", "rail", "left_gear", "rail", "right_gear", "left_gear"}) {
        EXPECT_FALSE(game.IsWon());
        game.Press(control).Wait(0.15f).Screenshot("animal_band_2_turns").Settle();
    }
    game.Wait(0.8f).Screenshot("animal_band_3_won").Wait(4);
    EXPECT_TRUE(game.IsWon());
}
