#pragma once

#include "engine/base/list.h"

#include <boost/describe/enum.hpp>

#include <vector>

namespace MG::Enigmadeciphering {

enum class MovementType { TopToBottom, BottomToTop, LeftToRight, RightToLeft };
BOOST_DESCRIBE_ENUM(MovementType, TopToBottom, BottomToTop, LeftToRight, RightToLeft)

// A grid whose cells are counted row by row from the upper left.
struct CogGrid {
    int rows = 0, columns = 0;
};

// From an edge of the grid a rod is pushed into a line of cells.
struct Rod {
    MovementType type;
    int firstCell, length;
};

// What a rod does: cogs in its way are pushed ahead, and push others. Where they can't go further it stops short.
struct Push {
    List<int> cogs;   // the cell of each, afterwards
    List<int> moved;  // which of them
    int length;       // how many cells the rod gets
};
Push PushInto(const CogGrid& grid, const std::vector<int>& cogs, const Rod& rod);

}  // namespace MG::Enigmadeciphering
