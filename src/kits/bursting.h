#pragma once

#include "engine/base/list.h"
#include "kits/grid.h"

#include <boost/describe/enum.hpp>

#include <utility>
#include <vector>

class Random;

// Rules of boards on which pieces burst, others fall into the gaps, and new ones follow. Nothing here is shown: the
// same functions move the pieces, look for moves and let a test play a thousand times.

enum class FallDirection { Up, Down, Left, Right };
BOOST_DESCRIBE_ENUM(FallDirection, Up, Down, Left, Right)

// Rows go up from the bottom, and cells are numbered column by column.
struct PieceBoard {
    Grid Cells;
    List<int> Kinds;    // of the piece on each cell; 0: none
    List<bool> IsHole;  // cells that never hold one

    int At(Cell cell) const { return Cells.Contains(cell) ? Kinds[Cells.IndexOf(cell)] : 0; }
};

// Those in a line of three or more of one kind with this one, in both directions; with any of these; or all such on the
// board.
std::vector<int> FindMatchesAt(const PieceBoard& board, int cell);
std::vector<int> FindMatchesAtPieces(const PieceBoard& board, const std::vector<int>& cells);
std::vector<int> FindAllMatches(const PieceBoard& board);

// What the exchange of two neighbours makes burst.
std::vector<int> FindMatchesOfSwap(PieceBoard board, int first, int second);
std::vector<std::pair<int, int>> FindMoves(const PieceBoard& board);

// Pieces fall one way: in columns never through a hole, in rows past it. New ones, which come from beyond the edge,
// have no kind yet.
struct Fall {
    Cell From, To;
};
std::vector<Fall> LetFall(PieceBoard& board, FallDirection direction);

// New pieces come onto all empty cells. None ends a line to its left or below it; what it makes with others is luck.
void FillBoard(PieceBoard& board, const std::vector<int>& kinds, Random& random);
