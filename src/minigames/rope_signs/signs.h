#pragma once

#include "engine/base/list.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <array>
#include <vector>

// Which figures people on one rope can make. Where each stands is told by relations, so a sign may be large or small,
// and anywhere.
namespace MG::Defense {

struct Spot {
    int column = 0, row = 0;
};

enum class DOTPOSITION { LEFT, RIGHT, UP, DOWN, EQUAL, ALMOSTOREQUAL };
BOOST_DESCRIBE_ENUM(DOTPOSITION, LEFT, RIGHT, UP, DOWN, EQUAL, ALMOSTOREQUAL)

using Relation = std::array<DOTPOSITION, 2>;  // by columns and by rows

struct WinPositions {
    List<List<List<Relation>>> Combinations;  // of each sign: how each stands towards the next one, the one after that…
    List<List<int>> SkipCellIndexes;          // one way to stand, by the cells of the field

    int SignsCount() const { return static_cast<int>(Combinations.size()); }
    int RelationsCount(int sign) const;
    int RightRelations(int sign, const std::vector<Spot>& people) const;  // whoever begins, and whichever way round

    static WinPositions Usual();  // three signs of five people, on a field 11 wide
};
BOOST_DESCRIBE_STRUCT(WinPositions, (), (Combinations, SkipCellIndexes))

}  // namespace MG::Defense
