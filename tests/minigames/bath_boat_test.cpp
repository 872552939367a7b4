#include "tests/minigames/bursting_board.h"

#include <gtest/gtest.h>

TEST(BathBoat, ArrivesIfItIsInTheRightRowBeforeItDrifts) {
    MiniGame game("mg_bath_boat");
    game.Screenshot("bath_boat_1_start");
    static constexpr int Boat = 9, Harbour = 2;
    for (int move = 0; move < 120 && !game.IsWon(); ++move)
        PlayBestSwap(game, FallDirection::Left, [](const PieceBoard& board, const std::vector<int>&) {
            const auto boat = std::ranges::find(board.Kinds, Boat);
            const Cell place = board.Cells.CellAt(static_cast<int>(boat - board.Kinds.begin()));
            const int rows = std::abs(place.row - Harbour);
            return rows == 0 ? -place.column : place.column == 0 ? -1000.0 : -20.0 * rows + place.column;
        });
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("bath_boat_2_won");
}
