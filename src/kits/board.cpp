#include "kits/board.h"

Board::Board(const std::vector<std::string>& lines, Grid::Order order)
    : _grid{0, static_cast<int>(lines.size()), order} {
    for (const std::string& line : lines) _grid.columns = std::max(_grid.columns, static_cast<int>(line.size()));
    _signs.assign(_grid.Count(), ' ');
    for (int row = 0; row < _grid.rows; ++row)
        for (int column = 0; column < static_cast<int>(lines[row].size()); ++column)
            _signs[_grid.IndexOf({column, row})] = lines[row][column];
}

std::vector<int> Board::All(char sign) const {
    std::vector<int> cells;
    for (int i = 0; i < _grid.Count(); ++i)
        if (_signs[i] == sign) cells.push_back(i);
    return cells;
}
