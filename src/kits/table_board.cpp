#include "kits/table_board.h"

#include "engine/reflection/register.h"

void TableBoard::Draw() {
    if (Scheme.empty()) return;
    DrawTable(static_cast<int>(Scheme.size()), static_cast<int>(Scheme[0].size()),
              [this](Cell cell) { return SignOf(Scheme[cell.column][cell.row]); });
    Span(*UpperLeftCorner, *BottomLeftCorner, *UpperRightCorner);
}
