#pragma once

#include <array>

// A place on a board of columns and rows. Rows go down from the top.
struct Cell {
    int column = 0, row = 0;

    friend constexpr bool operator==(Cell, Cell) = default;
    constexpr Cell operator+(Cell o) const { return {column + o.column, row + o.row}; }
};

// Cells go by their index, column after column.
struct Grid {
    int columns = 0, rows = 0;

    constexpr bool Contains(Cell cell) const {
        return cell.column >= 0 && cell.column < columns && cell.row >= 0 && cell.row < rows;
    }
    constexpr int Count() const { return columns * rows; }
    constexpr int IndexOf(Cell cell) const { return cell.column * rows + cell.row; }
    constexpr Cell CellAt(int index) const { return {index / rows, index % rows}; }

    // All ways to a neighbour, in the order of the cells that they lead to.
    static constexpr std::array<Cell, 8> EightWays = {
        {{-1, -1}, {-1, 0}, {-1, 1}, {0, -1}, {0, 1}, {1, -1}, {1, 0}, {1, 1}}};
};
