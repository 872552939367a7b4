#include "kits/rail.h"

#include "kits/track.h"

#include <algorithm>

int Rail::StopNear(Vec2 place) const {
    const auto nearest = std::min_element(_stops.begin(), _stops.end(),
                                          [&](Vec2 a, Vec2 b) { return (a - place).Length() < (b - place).Length(); });
    return static_cast<int>(nearest - _stops.begin());
}

Vec2 Rail::PointNear(Vec2 pointer) const {
    Vec2 nearest = _stops.front();
    for (std::size_t i = 1; i < _stops.size(); ++i) {
        const Vec2 point = Lerp(_stops[i - 1], _stops[i], ShareNear(_stops[i - 1], _stops[i], pointer));
        if ((point - pointer).Length() < (nearest - pointer).Length()) nearest = point;
    }
    return nearest;
}
