#include "engine/ui/canvas_group.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Go(MiniGame& game, int column, int row) {
    game.Press("cell_" + std::to_string(column) + "_" + std::to_string(row)).Settle();
}

}  // namespace

TEST(DustBunny, ComesUnderTheWardrobe) {
    MiniGame game("mg_dust_bunny");
    game.Screenshot("dust_bunny_1_start");
    const std::vector<std::pair<int, int>> way = {{0, 1}, {0, 2}, {1, 2},  {2, 2},  {2, 3}, {2, 2},
                                                  {3, 2}, {4, 2}, {5, 2},  {6, 2},  {7, 2}, {8, 2},
                                                  {8, 3}, {9, 3}, {10, 3}, {10, 4}, {10, 5}};
    for (std::size_t i = 0; i < way.size(); ++i) {
        EXPECT_FALSE(game.IsWon());
        Go(game, way[i].first, way[i].second);
        if (i == 8) game.Screenshot("dust_bunny_2_half").Restart();
    }
    game.Wait(0.5f).Screenshot("dust_bunny_3_home");
    EXPECT_EQ(game.Find("cell_9_5/mark").Get<CanvasGroup>()->Alpha(), 0) << "it has arrived";
    game.Wait(1.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(DustBunny, IsSweptAway) {
    MiniGame game("mg_dust_bunny");
    const std::string start = game.Saved();
    Go(game, 0, 1);
    EXPECT_NE(game.Saved(), start);
    game.Press("cell_1_1").Wait(0.4f).Screenshot("dust_bunny_4_swept", 1600, 720).Wait(2).Settle();
    EXPECT_EQ(game.Saved(), start);
}
