#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WaveMachine, IsWonWhenTheWaterFollowsTheThread) {
    MiniGame game("mg_wave_machine");
    const auto press = [&](const std::string& button, int times) {
        for (int i = 0; i < times; ++i) game.Press(button);  // without waiting for the water
    };
    game.Screenshot("wave_machine_1_start");
    press("stage_1/lower", 3);  // it is at 1, and 0 is the least
    press("stage_1/higher", 5);
    game.Restart();
    press("stage_1/shorter", 2);
    game.Wait(0.3f).Screenshot("wave_machine_2_nearly");
    press("stage_1/shorter", 1);
    game.Wait(1.5f).Settle();

    press("stage_2/lower", 5);
    press("stage_2/shorter", 1);
    game.Wait(1.5f).Settle();

    press("stage_3/higher", 12);  // 8 is the most
    press("stage_3/longer", 5);
    EXPECT_FALSE(game.IsWon());
    press("stage_3/longer", 1);
    game.Until("the sea is long and slow", [&] { return game.IsWon(); });
    game.Wait(0.6f).Screenshot("wave_machine_3_won");
}
