#include "kits/bursting.h"

#include "engine/base/random.h"
#include "engine/base/report.h"

#include <algorithm>

namespace {

Cell StepOf(FallDirection direction) {
    switch (direction) {
        case FallDirection::Up:
            return {0, 1};
        case FallDirection::Down:
            return {0, -1};
        case FallDirection::Left:
            return {-1, 0};
        default:
            return {1, 0};
    }
}

Cell Back(Cell step) { return {-step.column, -step.row}; }

std::vector<int> Line(const PieceBoard& board, Cell from, Cell step) {
    std::vector<int> line{board.Cells.IndexOf(from)};
    for (const Cell way : {step, Back(step)})
        for (Cell next = from + way; board.At(next) == board.At(from); next = next + way)
            line.push_back(board.Cells.IndexOf(next));
    return line;
}

}  // namespace

std::vector<int> FindMatchesAt(const PieceBoard& board, int cell) {
    std::vector<int> matches;
    if (board.Kinds[cell] == 0) return matches;
    for (const Cell step : {Cell{1, 0}, Cell{0, 1}}) {
        const std::vector<int> line = Line(board, board.Cells.CellAt(cell), step);
        if (line.size() >= 3) matches.insert(matches.end(), line.begin() + (matches.empty() ? 0 : 1), line.end());
    }
    return matches;
}

std::vector<int> FindAllMatches(const PieceBoard& board) {
    std::vector<int> matches;
    for (int cell = 0; cell < board.Cells.Count(); ++cell)
        if (!FindMatchesAt(board, cell).empty()) matches.push_back(cell);
    return matches;
}

std::vector<int> FindMatchesAtPieces(const PieceBoard& board, const std::vector<int>& cells) {
    std::vector<int> matches;
    for (const int cell : cells) {
        const std::vector<int> line = FindMatchesAt(board, cell);
        matches.insert(matches.end(), line.begin(), line.end());
    }
    std::ranges::sort(matches);
    matches.erase(std::unique(matches.begin(), matches.end()), matches.end());
    return matches;
}

std::vector<int> FindMatchesOfSwap(PieceBoard board, int first, int second) {
    if (board.Kinds[first] == 0 || board.Kinds[second] == 0) return {};
    std::swap(board.Kinds[first], board.Kinds[second]);
    return FindMatchesAtPieces(board, {first, second});
}

std::vector<std::pair<int, int>> FindMoves(const PieceBoard& board) {
    std::vector<std::pair<int, int>> moves;
    for (int cell = 0; cell < board.Cells.Count(); ++cell)
        for (const Cell step : {Cell{1, 0}, Cell{0, 1}}) {
            const int other = board.Cells.IndexOf(board.Cells.CellAt(cell) + step);
            if (other != -1 && !FindMatchesOfSwap(board, cell, other).empty()) moves.emplace_back(cell, other);
        }
    return moves;
}

std::vector<Fall> LetFall(PieceBoard& board, FallDirection direction) {
    const Grid& grid = board.Cells;
    const Cell down = StepOf(direction), up = Back(down);
    const bool isUpright = down.row != 0;
    std::vector<Fall> falls;
    for (int line = 0; line < (isUpright ? grid.columns : grid.rows); ++line) {
        const int end = down.row + down.column > 0 ? (isUpright ? grid.rows : grid.columns) - 1 : 0;
        int beyond = 0;  // so many new ones have come in this line
        for (Cell to = isUpright ? Cell{line, end} : Cell{end, line}; grid.Contains(to); to = to + up) {
            const int gap = grid.IndexOf(to);
            if (board.IsHole[gap] || board.Kinds[gap] != 0) continue;
            Cell from = to + up;
            while (grid.Contains(from) && board.At(from) == 0 && !(isUpright && board.IsHole[grid.IndexOf(from)]))
                from = from + up;
            if (board.At(from) != 0) {
                std::swap(board.Kinds[gap], board.Kinds[grid.IndexOf(from)]);
            } else {
                while (grid.Contains(from)) from = from + up;
                for (int i = 0; i < beyond; ++i) from = from + up;
                ++beyond;
            }
            falls.push_back({from, to});
        }
    }
    return falls;
}

void FillBoard(PieceBoard& board, const std::vector<int>& kinds, Random& random) {
    if (kinds.empty()) ThrowBeyondList(&kinds, 0, 0);
    constexpr int MAX_FILL_ATTEMPTS = 100;
    const auto endsLine = [&](Cell cell, Cell back) {
        const int kind = board.At(cell);
        return board.At(cell + back) == kind && board.At(cell + back + back) == kind;
    };
    for (int gap = 0; gap < board.Cells.Count(); ++gap) {
        if (board.IsHole[gap] || board.Kinds[gap] != 0) continue;
        const Cell cell = board.Cells.CellAt(gap);
        for (int attempt = 1; attempt <= MAX_FILL_ATTEMPTS; ++attempt) {
            board.Kinds[gap] = kinds[random.Range(0, static_cast<int>(kinds.size()))];
            if (attempt == MAX_FILL_ATTEMPTS) Report::Warning("Can't fill without matches :(");
            if (!endsLine(cell, {-1, 0}) && !endsLine(cell, {0, -1})) break;
        }
    }
}
