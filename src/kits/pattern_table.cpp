#include "kits/pattern_table.h"

void PatternTable::Draw() {
    std::size_t rows = 0;
    for (const auto& column : Positions) rows = std::max(rows, column.size());
    if (rows == 0) return;
    DrawTable(static_cast<int>(Positions.size()), static_cast<int>(rows), [this](Cell cell) {
        const SceneObject* pattern = PatternIn(cell);
        return pattern ? SignOf(*pattern) : ' ';
    });
}

const SceneObject* PatternTable::PatternIn(Cell cell) const {
    if (cell.column >= std::ssize(Positions) || cell.row >= std::ssize(Positions[cell.column])) return nullptr;
    return Positions[cell.column][cell.row].Get();
}

std::vector<SceneObject*> PatternTable::LayOut() {
    std::vector<SceneObject*> things = DrawnBoard::LayOut();
    for (int row = 0; row < Size().rows; ++row)
        for (int column = 0; column < Size().columns; ++column) {
            const Cell cell{column, row};
            SceneObject*& thing = things[Size().IndexOf(cell)];
            if (const SceneObject* pattern = thing ? nullptr : PatternIn(cell)) thing = &Add(*pattern, cell);
        }
    return things;
}
