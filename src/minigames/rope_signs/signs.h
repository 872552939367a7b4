#pragma once

#include "engine/base/list.h"

#include <vector>

// Which figures five people on one rope can make. Where each stands is told by relations, so a sign may be large or
// small, and anywhere.
namespace MG::Defense {

struct Spot {
    int column = 0, row = 0;
};

int SignsCount();
int RelationsCount();                                    // of each sign
int RightRelations(int sign, const std::vector<Spot>&);  // whoever begins, and whichever way round
const List<int>& CellsOf(int sign);                      // one way to stand, on a field 11 wide

}  // namespace MG::Defense
