#pragma once

#include "engine/base/geometry.h"

#include <boost/describe/enum.hpp>

#include <vector>

enum class PathType {
    Linear,      // straight from point to point
    CatmullRom,  // a smooth curve through the points
    CubicBezier  // three for each segment: its end, the control beside its start, the control beside its end
};
BOOST_DESCRIBE_ENUM(PathType, Linear, CatmullRom, CubicBezier)

// A way to follow. It begins wherever the follower stands when it sets out.
struct Path {
    PathType type = PathType::CatmullRom;
    std::vector<Vec3> points;
    int subdivisions = 10;  // measured in so many pieces for each segment, to keep the speed constant
};

// A path measured from its beginning, so that equal shares of it are equally long.
class MeasuredPath {
public:
    MeasuredPath() = default;
    MeasuredPath(const Path& path, const Vec3& begin);

    Vec3 At(float share) const;  // 0..1 of the whole length

private:
    struct Segment {  // all kinds are kept as Bezier curves
        Vec3 from, controlA, controlB, to;
        Vec3 At(float t) const;
    };
    std::vector<Segment> _segments;
    std::vector<float> _lengths;  // from the beginning to the end of each piece
    int _subdivisions = 1;
};
