#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"

#include <array>
#include <functional>
#include <vector>

// A place on a board of columns and rows. Rows go down from the top.
struct Cell {
    int column = 0, row = 0;

    friend constexpr bool operator==(Cell, Cell) = default;
    constexpr Cell operator+(Cell o) const { return {column + o.column, row + o.row}; }
};

struct Grid {
    enum Order { ByColumns, ByRows };  // how its cells are numbered

    int columns = 0, rows = 0;
    Order order = ByColumns;

    constexpr bool Contains(Cell cell) const {
        return cell.column >= 0 && cell.column < columns && cell.row >= 0 && cell.row < rows;
    }
    constexpr int Count() const { return columns * rows; }
    constexpr int IndexOf(Cell cell) const {  // -1 beside the board
        if (!Contains(cell)) return -1;
        return order == ByColumns ? cell.column * rows + cell.row : cell.row * columns + cell.column;
    }
    constexpr Cell CellAt(int index) const {  // beside the board if that has no cells
        if (Count() == 0) return {-1, -1};
        return order == ByColumns ? Cell{index / rows, index % rows} : Cell{index % columns, index / columns};
    }

    // The middle of a cell of a board between two corners, wherever those lie.
    constexpr Vec2 Middle(Cell cell, Vec2 topLeft, Vec2 bottomRight) const {
        const Vec2 size = (bottomRight - topLeft) / Vec2(static_cast<float>(columns), static_cast<float>(rows));
        return topLeft + size * Vec2(static_cast<float>(cell.column) + 0.5f, static_cast<float>(cell.row) + 0.5f);
    }

    // The neighbours of a cell that lie on the board, by the ways to them.
    template <class Ways>
    std::vector<int> Neighbours(Cell cell, const Ways& ways) const {
        std::vector<int> neighbours;
        for (const Cell way : ways)
            if (Contains(cell + way)) neighbours.push_back(IndexOf(cell + way));
        return neighbours;
    }

    // The last open cell that something comes to when it slides one way.
    template <class IsOpen>
    Cell Slide(Cell from, Cell way, const IsOpen& isOpen) const {
        while (Contains(from + way) && isOpen(from + way)) from = from + way;
        return from;
    }

    // All ways to a neighbour, in the order of the cells that they lead to, column after column.
    static constexpr std::array<Cell, 4> FourWays = {{{-1, 0}, {0, -1}, {0, 1}, {1, 0}}};
    static constexpr std::array<Cell, 8> EightWays = {
        {{-1, -1}, {-1, 0}, {-1, 1}, {0, -1}, {0, 1}, {1, -1}, {1, 0}, {1, 1}}};
    // On a board of hexagons whose odd columns lie half a cell lower.
    static constexpr std::array<Cell, 6> HexagonWays(Cell from) {
        const int up = from.column % 2 == 0 ? -1 : 0;
        return {{{-1, up}, {-1, up + 1}, {0, -1}, {0, 1}, {1, up}, {1, up + 1}}};
    }
};

// How places are reached from one of them, by the fewest steps. Of ways equally long that counts whose places
// were named first.
class Reach {
public:
    using Neighbours = std::function<std::vector<int>(int place)>;  // open ones

    Reach(int from, int count, const Neighbours& neighbours, int limit = -1);  // at most so many steps

    int StepsTo(int place) const { return _steps[place]; }  // -1: out of reach
    std::vector<int> WayTo(int place) const;                // the places on it, with the last but not the first

private:
    List<int> _steps, _before;
};
