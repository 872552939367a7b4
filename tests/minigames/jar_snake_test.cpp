#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(JarSnake, LiesWithItsHeadInTheMiddle) {
    MiniGame game("mg_jar_snake");
    game.Screenshot("jar_snake_1_start").Screenshot("jar_snake_1_start_phone", 1707, 768);
    const std::string start = game.Saved();
    const auto put = [&](int jar) { game.Drag("jar_" + std::to_string(jar), "point_0").Settle(); };
    for (const int jar : {0, 1, 2, 3, 4, 5, 6}) put(jar);
    game.Wait(3).Settle();
    EXPECT_FALSE(game.IsWon()) << "with its tail in the middle";
    EXPECT_EQ(game.Saved(), start) << "it begins anew";

    for (const int jar : {6, 5, 4}) put(jar);
    game.Screenshot("jar_snake_2_half").Restart();
    for (const int jar : {3, 2, 1}) put(jar);
    EXPECT_FALSE(game.IsWon());
    put(0);
    game.Screenshot("jar_snake_3_won");
    EXPECT_TRUE(game.IsWon());
}
