#include "minigames/moths/hunt.h"

#include <algorithm>
#include <cstdlib>
#include <queue>

namespace MG::Pursuit2 {

std::vector<Position> MgPursuitTilesCalculator::GetAllNearby(Position cell) const {
    const Grid grid{static_cast<int>(_map.size()), static_cast<int>(_map[0].size())};
    std::vector<Position> nearby;
    for (const int next : grid.Neighbours({cell.X, cell.Y}, Grid::HexagonWays({cell.X, cell.Y})))
        nearby.push_back({grid.CellAt(next).column, grid.CellAt(next).row});
    return nearby;
}

std::vector<Way> MgPursuitTilesCalculator::GetWayBFS(Way& position, int maxIterations, const Map& map,
                                                     bool isPlayer) const {
    struct Request {
        Position Cell;
        int Iteration;
        Way To;
    };
    std::vector<Way> ways;
    Way visited;
    std::queue<Request> requests;
    requests.push({position.front(), 0, {}});
    for (; !requests.empty(); requests.pop()) {
        auto& [cell, iteration, way] = requests.front();
        const int type = map[cell.X][cell.Y];
        if (iteration < maxIterations && !Holds(visited, cell)) {
            visited.push_back(cell);
            if (type == Inactive) {
                position.push_back(cell);
            } else if (isPlayer && type == Hole) {
                way.push_back(cell);
            } else {
                position.push_back(cell);
                Way further = way;
                further.push_back(cell);
                for (const Position next : GetAllNearby(cell)) requests.push({next, iteration + 1, further});
            }
        }
        ways.push_back(way);
    }
    return ways;
}

Way MgPursuitTilesCalculator::GetVisibleTiles(Position from) const {
    Way seen = {from};
    GetWayBFS(seen, 4, _map, false);
    return seen;
}

Way MgPursuitTilesCalculator::GetPlayersWay(Position from, Position onto) const {
    Way start = {from};
    for (Way& way : GetWayBFS(start, 5, _map, true))
        if (const auto end = std::ranges::find(way, onto); end != way.end()) return {way.begin() + 1, end + 1};
    return {};
}

// It flies towards the light, and most of all where water lies between. Of ways equally near it takes the first.
Way MgPursuitTilesCalculator::GetEnemysWay(Position enemy, Position target, const Map& map) const {
    Way start = {enemy};
    int best = 100;
    Way chosen;
    for (const Way& way : GetWayBFS(start, 4, map, false)) {
        if (way.size() < 2) continue;
        const Position last = way.back();
        const bool isBefore = std::max(last.X, enemy.X) <= target.X && std::max(last.Y, enemy.Y) <= target.Y;
        const bool isBehind = std::min(last.X, enemy.X) >= target.X && std::min(last.Y, enemy.Y) >= target.Y;
        const auto reached = way.begin() + std::min<std::ptrdiff_t>(3, std::ssize(way));
        const bool isOverWater = std::any_of(way.begin(), reached, [&](Position cell) { return TypeOf(cell) == Hole; });
        if ((isBefore || isBehind) && isOverWater) {
            chosen = way;
            break;
        }
        const int distance = std::abs(last.X - target.X) + std::abs(last.Y - target.Y);
        if (distance >= best) continue;
        best = distance;
        chosen = way;
    }
    if (chosen.empty()) return {};  // walls all round: it stays
    chosen.erase(chosen.begin());
    chosen.resize(std::min<std::size_t>(2, chosen.size()));
    return chosen;
}

}  // namespace MG::Pursuit2
