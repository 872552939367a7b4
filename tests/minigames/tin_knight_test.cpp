#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(TinKnight, CountsHisStepsToTheKey) {
    MiniGame game("mg_tin_knight");
    const auto walk = [&](std::initializer_list<const char*> numbers) {
        for (const char* number : numbers) game.Press(number).Settle();
    };
    game.Screenshot("tin_knight_1_start");
    game.Press("two").Wait(0.5f).Screenshot("tin_knight_2_walks").Settle();
    walk({"five", "two", "three"});
    game.Restart();
    walk({"five", "three", "two", "two"});
    EXPECT_FALSE(game.IsWon());
    walk({"five"});
    EXPECT_TRUE(game.IsWon());
}
