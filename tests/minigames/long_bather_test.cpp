#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LongBather, IsWholeOnceEachColumnAndRowIsBack) {
    MiniGame game("mg_long_bather");
    game.Point({-600, -300}).Screenshot("long_bather_1_start");
    const std::string start = game.Saved();
    const auto column = [](int place) { return Vec2{(static_cast<float>(place) - 2.5f) * 104, 100}; };
    const auto row = [](int place) { return Vec2{52, 48 + (1.5f - static_cast<float>(place)) * 104}; };
    game.Drag(column(3), column(0));
    EXPECT_NE(game.Saved(), start);
    game.Drag(column(0), column(3)).Settle();
    EXPECT_EQ(game.Saved(), start) << "led back, it leaves everything as it was";

    // Each line goes to its place, from the first on; `stand` tells where they are.
    const auto sort = [&](std::vector<int> stand, const auto& at) {
        for (int line = 0; line < static_cast<int>(stand.size()); ++line) {
            const int from = stand[line];
            if (from != line) game.Drag(at(from), at(line));
            for (int& other : stand) other += other >= line && other < from;
            stand[line] = line;
        }
        game.Settle();
    };
    sort({3, 0, 5, 1, 4, 2}, column);
    game.Screenshot("long_bather_2_half").Restart();
    EXPECT_FALSE(game.IsWon());
    sort({2, 0, 3, 1}, row);
    game.Screenshot("long_bather_3_won");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
