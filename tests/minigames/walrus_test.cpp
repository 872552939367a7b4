#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Walrus, IsWonWhenHeLiesInOnePiece) {
    MiniGame game("mg_walrus");
    const std::string start = game.Saved();
    game.Press("tile_4").Settle();
    EXPECT_EQ(game.Saved(), start) << "at the end of the upper row, and the free cell isn't beside it";
    for (const int tile : {3, 7, 4, 1, 2, 5, 1, 2, 6, 3, 7, 4, 3, 7}) {
        EXPECT_FALSE(game.IsWon());
        game.Press("tile_" + std::to_string(tile)).Settle();
    }
    game.Wait(0.5f).Screenshot("walrus_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}
