#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Walrus, IsWonWhenHeLiesInOnePiece) {
    MiniGame game("mg_walrus");
    const std::string start = game.Saved();
    game.Press("tile_1").Settle();
    EXPECT_EQ(game.Saved(), start) << "the free cell isn’t beside it";
    for (const int tile : {4, 2, 7, 1, 2, 7, 6, 5, 1, 2, 3, 4}) {
        EXPECT_FALSE(game.IsWon());
        game.Press("tile_" + std::to_string(tile)).Settle();
    }
    game.Wait(0.5f).Screenshot("walrus_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}
