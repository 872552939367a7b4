#pragma once

#include "engine/base/geometry.h"

// Where a way leads: degrees against the clock, 0 is to the right, from -180 to 180.
inline float DirectionOf(Vec2 way) { return std::atan2(way.y, way.x) * 180 / Pi; }
