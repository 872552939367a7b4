#include "kits/rail.h"

#include <algorithm>

int Rail::StopNear(Vec2 place) const {
    const auto nearest = std::min_element(_stops.begin(), _stops.end(),
                                          [&](Vec2 a, Vec2 b) { return (a - place).Length() < (b - place).Length(); });
    return static_cast<int>(nearest - _stops.begin());
}

Vec2 Rail::PointNear(Vec2 pointer) const {
    Vec2 nearest = _stops.front();
    for (std::size_t i = 1; i < _stops.size(); ++i) {
        const Vec2 from = _stops[i - 1], way = _stops[i] - from, there = pointer - from;
        const float length = way.x * way.x + way.y * way.y;
        const float share = length == 0 ? 0 : std::clamp((there.x * way.x + there.y * way.y) / length, 0.0f, 1.0f);
        const Vec2 point = from + way * share;
        if ((point - pointer).Length() < (nearest - pointer).Length()) nearest = point;
    }
    return nearest;
}
