#include "kits/bursting.h"

#include "engine/base/random.h"
#include "kits/board.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// Drawn from the top; '.' is empty, '#' a hole.
PieceBoard Drawn(const std::vector<std::string>& lines) {
    const Grid size = Board(lines).Cells();
    PieceBoard board{{size.columns, size.rows, Grid::ByColumns}, {}, {}};
    for (int cell = 0; cell < size.Count(); ++cell) {
        const Cell place = board.Cells.CellAt(cell);
        const char sign = lines[size.rows - 1 - place.row][place.column];
        board.Kinds.push_back(sign >= '1' && sign <= '9' ? sign - '0' : 0);
        board.IsHole.push_back(sign == '#');
    }
    return board;
}

std::vector<std::string> Draw(const PieceBoard& board) {
    std::vector<std::string> lines(board.Cells.rows, std::string(board.Cells.columns, '.'));
    for (int cell = 0; cell < board.Cells.Count(); ++cell) {
        const Cell place = board.Cells.CellAt(cell);
        char& sign = lines[board.Cells.rows - 1 - place.row][place.column];
        if (board.IsHole[cell]) sign = '#';
        if (board.Kinds[cell]) sign = static_cast<char>('0' + board.Kinds[cell]);
    }
    return lines;
}

using Lines = std::vector<std::string>;

}  // namespace

TEST(Bursting, TakesWholeLinesAndBothArmsOfACorner) {
    EXPECT_EQ(FindAllMatches(Drawn({"1231", "1232", "1111"})).size(), 6u);
    EXPECT_EQ(FindAllMatches(Drawn({"1121", "2212", "1121"})).size(), 0u);
    EXPECT_EQ(FindAllMatches(Drawn({"11#1"})).size(), 0u) << "a hole parts them";
}

TEST(Bursting, KnowsEveryMove) {
    const PieceBoard board = Drawn({"1211", "3434"});
    ASSERT_EQ(FindMoves(board).size(), 1u);
    EXPECT_EQ(FindMatchesOfSwap(board, board.Cells.IndexOf({0, 1}), board.Cells.IndexOf({1, 1})).size(), 3u);
    EXPECT_TRUE(FindMoves(Drawn({"1234", "3412"})).empty());
}

TEST(Bursting, LetsPiecesFallOneWay) {
    const struct {
        FallDirection way;
        Lines before, after;
        std::size_t comeNew;
    } cases[] = {
        {FallDirection::Down, {"12", "..", "3."}, {"..", "1.", "32"}, 3},
        {FallDirection::Up, {"..", "12"}, {"12", ".."}, 2},
        {FallDirection::Left, {".1.2"}, {"12.."}, 2},
        {FallDirection::Right, {"1.2."}, {"..12"}, 2},
        {FallDirection::Down, {"1", "#", "."}, {"1", "#", "."}, 1},  // never through a hole
        {FallDirection::Left, {".#1"}, {"1#."}, 1},                  // but past it
    };
    for (const auto& [way, before, after, comeNew] : cases) {
        PieceBoard board = Drawn(before);
        const std::vector<Fall> falls = LetFall(board, way);
        EXPECT_EQ(Draw(board), after);
        EXPECT_EQ(std::ranges::count_if(falls, [&](const Fall& fall) { return !board.Cells.Contains(fall.From); }),
                  static_cast<std::ptrdiff_t>(comeNew));
    }
}

TEST(Bursting, FillsBoardsWithoutLines) {
    Random random(1);
    for (int i = 0; i < 300; ++i) {
        PieceBoard board = Drawn(Lines(6, "......"));
        FillBoard(board, {1, 2, 3, 4}, random);
        EXPECT_EQ(std::ranges::count(board.Kinds, 0), 0);
        EXPECT_TRUE(FindAllMatches(board).empty());
    }
}

TEST(Bursting, LeavesItToLuckWhatFallsTogether) {
    Random random(1);
    int toTheLeft = 0, toTheRight = 0;
    for (int i = 0; i < 300; ++i) {
        PieceBoard left = Drawn({"11."}), right = Drawn({".11"});
        FillBoard(left, {1, 2}, random);
        FillBoard(right, {1, 2}, random);
        toTheLeft += !FindAllMatches(left).empty();
        toTheRight += !FindAllMatches(right).empty();
    }
    EXPECT_EQ(toTheLeft, 0);
    EXPECT_NEAR(toTheRight, 150, 50);
}
