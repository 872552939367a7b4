#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"

#include <vector>

// A line, straight or bent, on which a piece is led from stop to stop. Stops are its corners and ends.
class Rail {
public:
    explicit Rail(std::vector<Vec2> stops) : _stops(std::move(stops)) {}

    Vec2 Stop(int stop) const { return _stops[stop]; }
    int StopNear(Vec2 place) const;      // where a piece let go there comes to rest; the first of equals
    Vec2 PointNear(Vec2 pointer) const;  // where a piece is that follows the pointer

private:
    List<Vec2> _stops;
};
