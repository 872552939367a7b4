#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <array>

TEST(Photographs, AreWonWhenAllPiecesStandUpright) {
    MiniGame game("mg_photographs");
    const std::array starts = {120, 240, 120, 180, 60, 240, 300, 120, 180, 240};
    game.Screenshot("photographs_1_start");
    for (int turns = 0; turns < 5; ++turns) {
        for (int i = 0; i < 10; ++i)  // one turns on while the next is pressed
            if (starts[i] + 60 * turns < 360) game.Press("piece_" + std::to_string(i + 1));
        game.Wait(0.3f);
        if (turns == 1) game.Screenshot("photographs_2_turning");
        game.Wait(0.3f);
        if (turns == 2) game.Restart();
    }
    game.Wait(0.6f).Settle().Screenshot("photographs_3_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(Photographs, LetAPieceTurnOnThatWasLeftInTheMiddleOfIt) {
    MiniGame game("mg_photographs");
    game.Press("piece_1").Wait(0.2f).Press("piece_2").Wait(0.4f);  // the first turn is saved while the second goes on
    game.Restart();
    const std::string before = game.Saved();
    game.Press("piece_2").Wait(0.7f);
    EXPECT_NE(game.Saved(), before);
}
