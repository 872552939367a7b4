#include "tests/minigames/small_game.h"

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
    game.Wait(1.2f).Screenshot("walrus_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

// All in one row, whose last place is free.
TEST(AnyWalrus, CanBeWonInAPlainScene) {
    SmallGame game(
        Stage(R"({ "type": "MG::Staffcomplaints::MmgStaffcomplaintsStage", "_numberOfRows": 1, "_numberOfColumns": 3,
                   "_tiles": ["pew_1", "pew_2"], "_emptySlotIndex": 2, "_winSlotIndexes": [1, 2] })",
              Picture("pew_1", {-100, 0}, Listens) + "," + Picture("pew_2", {0, 0}, Listens)));
    game.WinBy({"pew_2", "pew_1"});
}
