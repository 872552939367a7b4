#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(BedToItself, IsWonWhenOnlyTheCatIsLeftOver) {
    MiniGame game("mg_bed_to_itself");
    const auto look = [&](std::initializer_list<int> beds) {
        for (const int bed : beds) game.Press("bed_" + std::to_string(bed)).Settle();
    };
    game.Screenshot("bed_to_itself_1_start").Screenshot("bed_to_itself_1_start_phone", 1707, 768);
    const std::string start = game.Saved();
    look({1, 2});
    EXPECT_EQ(game.Saved(), start) << "a frog and a cow";
    look({3, 3});
    EXPECT_EQ(game.Saved(), start) << "put back";
    look({7, 1, 12});
    const std::string left = game.Saved();
    EXPECT_NE(left, start);
    game.Restart();
    EXPECT_EQ(game.Saved(), left) << "the cow still waits for hers";
    look({2});
    game.Screenshot("bed_to_itself_2_half");
    look({3, 11, 4, 9, 5, 13, 8, 6});
    EXPECT_FALSE(game.IsWon());
    game.Press("bed_6").Settle().Press("bed_10").Wait(2.2f).Screenshot("bed_to_itself_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
