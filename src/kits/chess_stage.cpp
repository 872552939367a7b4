#include "kits/chess_stage.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"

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

void ChessCell::SetOpen(bool isOpen, float seconds) {
    OpenPlace::SetOpen(isOpen, seconds);
    SceneObject* mark = Mark();
    if (!mark) return;
    CanvasGroup& looks = LookOfMark(*mark);
    looks.SetBlocksRaycasts(isOpen);
    ShowIfSet({}, looks, isOpen, seconds);
    if (!_home) _home = mark->LocalPosition();
    _bounce.Kill();
    mark->SetLocalPosition(*_home);
    if (isOpen) _bounce = Tween::JumpLocal(*mark, *_home, 10, 1, 1).Endless().TiedTo(*mark);
}

std::vector<int> ChessFigure::Reach(const Grid& grid, Cell from, const std::function<bool(Cell)>& isFree) const {
    const bool isFar = _moves == ChessMoves::Queen || _moves == ChessMoves::Rook || _moves == ChessMoves::Bishop;
    std::vector<int> cells;
    for (const Cell way : WaysOf(_moves))
        for (Cell cell = from + way; grid.Contains(cell) && isFree(cell); cell = cell + way) {
            cells.push_back(grid.IndexOf(cell));
            if (!isFar) break;
        }
    return cells;
}

std::vector<int> ChessFigure::Reach(const CellList& cells, const std::function<bool(int)>& isFree) const {
    std::vector<int> reached;
    for (const CellList& line : _move)
        for (const auto& next : line) {
            const int cell = IndexOf(cells, next.Get());
            if (cell == -1 || !isFree(cell)) break;
            reached.push_back(cell);
        }
    return reached;
}

REGISTER_COMPONENT(ChessFigure);
