#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(DoorKnobs, AreAllUprightInTheEndAlthoughTheyTurnEachOther) {
    MiniGame game("mg_door_knobs");
    const auto turn = [&](const std::string& knob, int times) {
        for (int i = 0; i < times; ++i) game.Press(knob).Settle();
    };
    game.Screenshot("door_knobs_1_start");
    turn("knob_5", 2);  // nobody turns it, so it comes first
    game.Press("knob_2").Wait(0.2f).Screenshot("door_knobs_2_turning").Settle().Restart();
    turn("knob_2", 2);
    turn("knob_4", 1);
    turn("knob_3", 2);
    turn("knob_6", 1);
    turn("knob_1", 2);
    EXPECT_FALSE(game.IsWon());
    turn("knob_1", 1);
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("door_knobs_3_won");
}
