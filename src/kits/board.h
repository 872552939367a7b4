#pragma once

#include "kits/grid.h"

#include <string>

// A board that an author draws as text, one line for each row:
//
//     "_board": ["#..#", "#.o#"]
//
// Lines that are too short end in blanks.
class Board {
public:
    explicit Board(const std::vector<std::string>& lines, Grid::Order order = Grid::ByRows);

    const Grid& Cells() const { return _grid; }
    char At(int cell) const { return _signs[cell]; }
    char At(Cell cell) const { return _grid.Contains(cell) ? At(_grid.IndexOf(cell)) : ' '; }  // ' ' beside the board
    std::vector<int> All(char sign) const;                                                     // the cells that show it

private:
    Grid _grid;
    std::string _signs;
};
