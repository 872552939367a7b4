#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(GrowingUp, IsWonWhenTheStonesLieInOrder) {
    MiniGame game("mg_growing_up");
    std::string saved = game.Saved();
    const std::size_t from = saved.find('[', saved.find("StonesPositions")), to = saved.find(']', from);
    saved.replace(from, to - from + 1, "[1,3,2,0,4,5]");
    game.Load(saved).Settle().Press("spawn").Wait(0.3f).Screenshot("growing_up_2_swims").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("tadpole").Settle().Wait(1).Screenshot("growing_up_3_won").Wait(2);
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
