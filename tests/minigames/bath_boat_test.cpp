#include "tests/minigames/bursting_board.h"

#include <gtest/gtest.h>

namespace {

constexpr int Harbour = 2;

Cell PlaceOfBoat(const PieceBoard& board) {
    constexpr int Boat = 9;
    return board.Cells.CellAt(static_cast<int>(std::ranges::find(board.Kinds, Boat) - board.Kinds.begin()));
}

}  // namespace

TEST(BathBoat, ArrivesIfItIsInTheRightRowBeforeItDrifts) {
    MiniGame game("mg_bath_boat");
    game.Screenshot("bath_boat_1_start");
    for (int move = 0; move < 120 && !game.IsWon(); ++move)
        PlayBestSwap(game, FallDirection::Left, [](const PieceBoard& board, const std::vector<int>&) {
            const Cell place = PlaceOfBoat(board);
            const int rows = std::abs(place.row - Harbour);
            return rows == 0 ? -place.column : place.column == 0 ? -1000.0 : -20.0 * rows + place.column;
        });
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("bath_boat_2_won").Restart();
    EXPECT_EQ(Vec2(game.Find("stage/boat").Position()), Vec2(game.Find("harbour").Position())) << "it stays moored";
}

TEST(BathBoat, BeginsAnewOnceItIsGoneDownADrain) {
    MiniGame game("mg_bath_boat");
    const std::string start = game.Saved();
    for (int move = 0; move < 60 && (move == 0 || game.Saved() != start); ++move)
        PlayBestSwap(game, FallDirection::Left, [](const PieceBoard& board, const std::vector<int>&) {
            const Cell place = PlaceOfBoat(board);
            return place.row == Harbour ? -100.0 : -place.column;
        });
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}
