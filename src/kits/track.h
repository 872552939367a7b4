#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"

#include <vector>

// Where a way leads: degrees against the clock, 0 is to the right, from -180 to 180.
inline float DirectionOf(Vec2 way) { return std::atan2(way.y, way.x) * 180 / Pi; }

// Whether two ropes cross further than that from their ends.
bool LineIntersection(Vec2 a0, Vec2 a1, Vec2 b0, Vec2 b1, float tolerance);

// To which of so many positions round its middle a thing turns that is let go at an angle; of two it is the one before.
float NearestAngle(float degrees, int positions);  // above -180, up to 180

// How far along a straight way one is nearest to a place, from 0 to 1.
float ShareNear(Vec2 from, Vec2 to, Vec2 place);

// A bent slot in which a held thing is led. Equal shares of it are equally long.
class Track {
public:
    Track() = default;
    // Its ends and corners. As near as `corner` to one of these a thing can already turn into the next part: hands
    // cut corners.
    explicit Track(std::vector<Vec2> points, float corner = 0);

    Vec2 At(float share) const;

    // How far a thing that stands at `share` gets when the pointer pulls it: round corners, but never across to
    // another part of the slot.
    float Lead(float share, Vec2 pointer) const;

private:
    float Pull(float share, Vec2 pointer) const;

    List<Vec2> _points;
    List<float> _shares;  // at which they lie
    float _corner = 0;    // as a share
};
