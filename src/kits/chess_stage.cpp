#include "kits/chess_stage.h"

#include "engine/reflection/register.h"

namespace {

std::vector<Cell> WaysOf(ChessMoves moves) {
    const std::vector<Cell> straight = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}},
                            slanted = {{1, -1}, {1, 1}, {-1, 1}, {-1, -1}};
    switch (moves) {
        case ChessMoves::Rook:
            return straight;
        case ChessMoves::Bishop:
            return slanted;
        case ChessMoves::Knight:
            return {{1, -2}, {2, -1}, {2, 1}, {1, 2}, {-1, 2}, {-2, 1}, {-2, -1}, {-1, -2}};
        case ChessMoves::Pawn:
            return {{0, -1}};
        default:
            return {{0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}, {-1, -1}};
    }
}

}  // namespace

std::vector<int> ChessFigure::Reach(const Grid& grid, Cell from, const std::function<bool(Cell)>& isFree) const {
    const bool isFar = _moves == ChessMoves::Queen || _moves == ChessMoves::Rook || _moves == ChessMoves::Bishop;
    std::vector<int> cells;
    for (const auto& line : _move)
        for (const auto& [column, row] : line) {
            if (!isFree({column, row})) break;
            cells.push_back(grid.IndexOf({column, row}));
        }
    if (!_move.empty()) return cells;
    for (const Cell way : WaysOf(_moves))
        for (Cell cell = from + way; grid.Contains(cell) && isFree(cell); cell = cell + way) {
            cells.push_back(grid.IndexOf(cell));
            if (!isFar) break;
        }
    return cells;
}

REGISTER_COMPONENT(ChessFigure);
