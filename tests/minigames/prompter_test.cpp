#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Prompter, WantsWhatRhymes) {
    MiniGame game("mg_prompter");
    game.Screenshot("prompter_1_start").Drag("words/hat", "page_1/gap_2").Settle();
    EXPECT_TRUE(game.IsShown("words/hat")) << "it makes sense, but no verse";
    game.Drag("words/head", "page_1/gap_2").Settle().Drag("words/toast", "page_1/gap_4").Settle();
    EXPECT_FALSE(game.IsShown("words/head"));
    game.Press("page_on").Settle().Screenshot("prompter_2_second").Drag("words/bear", "page_2/gap_4").Settle();
    EXPECT_TRUE(game.IsShown("words/bear")) << "there is another place for it";
    game.Restart().Drag("words/bear", "page_2/gap_2").Settle();
    EXPECT_FALSE(game.IsShown("words/bear"));
    game.Press("page_on").Settle().Drag("words/night", "page_3/gap_2").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("words/all", "page_3/gap_4").Wait(0.8f).Screenshot("prompter_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
