#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Hop(MiniGame& game, const std::vector<std::string>& leaves) {
    for (const std::string& leaf : leaves) game.Press(game.Find(leaf).Position()).Settle();
}

}  // namespace

TEST(Frog, UsesEveryLeafAndEndsOnTheFlower) {
    MiniGame game("mg_frog");
    const std::string start = game.Saved();
    game.Screenshot("frog_1_start");
    Hop(game, {"leaf_5_1"});
    EXPECT_EQ(game.Saved(), start) << "that is too far";

    game.Press(game.Find("leaf_1_0").Position()).Wait(0.4f).Screenshot("frog_2_hops").Settle();
    Hop(game, {"leaf_0_0", "leaf_0_1", "leaf_0_2", "leaf_0_3", "leaf_2_3", "leaf_2_2"});
    game.Screenshot("frog_3_half").Restart();
    Hop(game, {"leaf_1_2", "leaf_1_1", "leaf_3_1", "leaf_5_1", "leaf_5_2"});
    EXPECT_FALSE(game.IsWon());
    Hop(game, {"flower_5_3"});
    EXPECT_TRUE(game.IsWon());
}

TEST(Frog, BeginsAnewWhenNoLeafIsLeft) {
    MiniGame game("mg_frog");
    const std::string start = game.Saved();
    Hop(game, {"leaf_1_0", "leaf_1_2", "leaf_0_2", "leaf_0_3", "leaf_0_1", "leaf_0_0"});
    EXPECT_EQ(game.Saved(), start);
}
