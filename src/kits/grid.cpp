#include "kits/grid.h"

Reach::Reach(int from, int count, const Neighbours& neighbours, int limit) : _steps(count, -1), _before(count, -1) {
    _steps[from] = 0;
    std::vector<int> reached{from};
    for (std::size_t i = 0; i < reached.size(); ++i) {
        const int place = reached[i];
        if (_steps[place] == limit) break;
        for (const int next : neighbours(place)) {
            if (_steps[next] != -1) continue;
            _steps[next] = _steps[place] + 1;
            _before[next] = place;
            reached.push_back(next);
        }
    }
}

std::vector<int> Reach::WayTo(int place) const {
    std::vector<int> way;
    for (; _before[place] != -1; place = _before[place]) way.insert(way.begin(), place);
    return way;
}
