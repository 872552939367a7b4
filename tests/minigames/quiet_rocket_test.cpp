#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Walk(MiniGame& game, std::initializer_list<int> fireworks) {
    for (const int number : fireworks) game.Press("firework_" + std::to_string(number)).Settle();
}

}  // namespace

TEST(QuietRocket, IsReachedByTheOneWayThatLeavesAFuse) {
    MiniGame game("mg_quiet_rocket");
    game.Screenshot("quiet_rocket_1_start");
    Walk(game, {4, 6, 2, 3});
    game.Screenshot("quiet_rocket_2_half").Restart();
    Walk(game, {5, 7});
    EXPECT_FALSE(game.IsWon());
    game.Press("firework_11").Wait(2.2f).Screenshot("quiet_rocket_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(QuietRocket, BeginsAnewWhereNoFuseIsLeft) {
    MiniGame game("mg_quiet_rocket");
    const std::string start = game.Saved();
    Walk(game, {11});  // too far away
    EXPECT_EQ(game.Saved(), start);
    for (int step = 0; step < 12; ++step) {
        for (int number = 1; number <= 10 && game.Saved() == start; ++number) Walk(game, {number});
        const std::string before = game.Saved();
        for (int number = 1; number <= 10 && game.Saved() == before; ++number) Walk(game, {number});
        game.Wait(2).Settle();
        if (game.Saved() == start) return;
    }
    FAIL() << "whoever doesn't think ahead gets stuck";
}
