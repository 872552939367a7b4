#include "engine/ui/canvas_group.h"
#include "tests/minigames/bursting_board.h"

#include <gtest/gtest.h>

TEST(InkOctopus, IsWonByWhoGivesAirToTheDiver) {
    MiniGame game("mg_ink_octopus");
    game.Screenshot("ink_octopus_1_start");
    PlayFor(game, FallDirection::Up, 2);
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("ink_octopus_2_won");
}

TEST(InkOctopus, SpitsAtTheWindowUntilAirWipesItClean) {
    MiniGame game("mg_ink_octopus");
    const auto blots = [&] {
        int seen = 0;
        for (const char* blot : {"blot_1", "blot_2", "blot_3", "blot_4"})
            seen += game.Find(blot).Get<CanvasGroup>()->Alpha() > 0.5f;
        return seen;
    };
    const auto play = [&](bool isAir) {
        PlayBestSwap(game, FallDirection::Up, [isAir](const PieceBoard&, const std::vector<int>& burst) {
            const auto air = std::ranges::count_if(burst, [](int kind) { return kind <= 2; });
            return static_cast<double>((isAir ? 2 : -2) * air) + (isAir ? -1 : 1) * std::ssize(burst);
        });
        game.Wait(0.6f);
    };
    EXPECT_EQ(blots(), 0);
    for (int move = 0; move < 4; ++move) play(false);
    const int most = blots();
    EXPECT_GT(most, 0);
    game.Screenshot("ink_octopus_3_ink");
    for (int move = 0; move < 8 && blots() >= most; ++move) play(true);
    EXPECT_LT(blots(), most);
    game.Reset();
    EXPECT_EQ(blots(), 0);
}
