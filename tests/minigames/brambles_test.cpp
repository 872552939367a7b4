#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Cut(MiniGame& game, int strand, int ties) {
    for (int tie = 1; tie <= ties; ++tie)
        game.Press("strand_" + std::to_string(strand) + "/tie_" + std::to_string(tie));
}

}  // namespace

TEST(Brambles, OnlyTheTopmostCanBeCut) {
    MiniGame game("mg_brambles");
    game.Wait(0.6f).Screenshot("brambles_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("strand_2/tie_1")));
    Cut(game, 1, 3);
    game.Screenshot("brambles_2_cut");
    EXPECT_TRUE(game.IsShown("strand_1/tie_3/cut"));
    EXPECT_FALSE(game.IsShown("butterfly"));
    game.Press("strand_1/tie_4").Wait(0.1f);
    EXPECT_TRUE(game.IsShown("butterfly"));
    Cut(game, 2, 3);
    game.Wait(1).Press("strand_3/tie_1");

    game.Restart().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("strand_2"));
    EXPECT_TRUE(game.IsShown("snail"));
    EXPECT_FALSE(game.IsShown("strand_3/tie_1/cut")) << "only whole strands are saved";

    game.Reset().Settle();
    EXPECT_TRUE(game.IsShown("strand_1"));
    EXPECT_FALSE(game.IsShown("butterfly"));
    Cut(game, 1, 4);
    Cut(game, 2, 3);
    Cut(game, 3, 4);
    game.Wait(1).Screenshot("brambles_3_half", 1707, 768);
    Cut(game, 4, 3);
    Cut(game, 5, 3);
    EXPECT_FALSE(game.IsWon());
    Cut(game, 6, 3);
    game.Wait(0.5f).Settle().Screenshot("brambles_4_won");
    EXPECT_TRUE(game.IsWon());
}
