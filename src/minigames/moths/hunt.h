#pragma once

#include "engine/objects/component.h"
#include "kits/grid.h"

#include <boost/describe/class.hpp>

#include <algorithm>
#include <optional>

// The rules of the hunt. They know cells, and nothing of how it looks.
namespace MG::Pursuit2 {

enum Types { Default, Inactive, Hole, Enemy };  // free, a wall, deep water, free and somebody sleeps there

struct Position {
    int X = -1, Y = -1;  // column and row; -1, -1: gone

    friend constexpr bool operator==(Position, Position) = default;
};
BOOST_DESCRIBE_STRUCT(Position, (), (X, Y))

using Way = std::vector<Position>;
using Map = List<List<int>>;  // Types by column and row

inline bool Holds(const Way& way, Position cell) { return std::ranges::find(way, cell) != way.end(); }

// On hexagons whose odd columns lie half a cell lower.
class MgPursuitTilesCalculator final : public Component {
    BOOST_DESCRIBE_CLASS(MgPursuitTilesCalculator, (Component), (), (), ())

public:
    void Init(Map map) { _map = std::move(map); }
    const Map& DefaultMap() const { return _map; }
    int TypeOf(Position cell) const { return _map[cell.X][cell.Y]; }

    // Every way on which a cell is come to, nearest first. The cells that are seen on the way are added to `position`,
    // which begins with where it starts. What the player walks into ends his way, but an enemy doesn't see the water.
    std::vector<Way> GetWayBFS(Way& position, int maxIterations, const Map& map, bool isPlayer) const;

    Way GetVisibleTiles(Position from) const;               // three steps far, with the walls that end the view
    Way GetPlayersWay(Position from, Position onto) const;  // without `from`; empty where none leads
    Way GetEnemysWay(Position enemy, Position target, const Map& map) const;  // two steps at most; it may end in water

private:
    std::vector<Position> GetAllNearby(Position cell) const;

    Map _map;
};

}  // namespace MG::Pursuit2
