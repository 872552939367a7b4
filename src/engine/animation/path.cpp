/*
 * Turns a list of points into cubic Bezier segments and measures them, so that a share of the
 * whole length can be looked up as a place. The constructor cuts each segment into _subdivisions
 * pieces and keeps the running lengths; At finds the piece that holds the wanted length and asks
 * its segment for the point.
 */
#include "engine/animation/path.h"

MeasuredPath::MeasuredPath(const Path& path, const Vec3& begin) : _subdivisions(std::max(path.subdivisions, 1)) {
    std::vector<Vec3> points{begin};
    if (path.type == PathType::CubicBezier) {
        for (std::size_t i = 0; i + 2 < path.points.size(); i += 3) {
            _segments.push_back({points.back(), path.points[i + 1], path.points[i + 2], path.points[i]});
            points.push_back(path.points[i]);
        }
    } else {
        points.insert(points.end(), path.points.begin(), path.points.end());
        const auto slope = [&](std::size_t i) {  // at the ends towards the neighbour, else along both of them
            const Vec3 before = points[i == 0 ? 0 : i - 1], after = points[std::min(i + 1, points.size() - 1)];
            // A third of the usual Catmull-Rom tangent, (after - before) / 2, is how far a Bezier
            // control lies from its point.
            return (after - before) * (1 / 6.0f);
        };
        for (std::size_t i = 0; i + 1 < points.size(); ++i) {
            const Vec3 a = points[i], b = points[i + 1];
            if (path.type == PathType::Linear)
                _segments.push_back({a, Lerp(a, b, 1 / 3.0f), Lerp(a, b, 2 / 3.0f), b});
            else
                _segments.push_back({a, a + slope(i), b - slope(i + 1), b});
        }
    }
    // Too few points leave no segment; one resting at begin keeps front() and back() in At valid.
    if (_segments.empty()) _segments.push_back({begin, begin, begin, begin});

    float length = 0;
    for (const Segment& segment : _segments)
        for (int i = 0; i < _subdivisions; ++i) {
            const float step = 1.0f / _subdivisions;
            length += (segment.At((i + 1) * step) - segment.At(i * step)).Length();
            _lengths.push_back(length);
        }
}

Vec3 MeasuredPath::At(float share) const {
    if (share <= 0) return _segments.front().from;
    if (share >= 1 || _lengths.back() == 0) return _segments.back().to;
    const float length = share * _lengths.back();
    // With lengths 0.5, 1, 2.5, 4, two pieces a segment and share 0.5, length 2 lies two thirds
    // into piece 2, so segment 1 is asked at 1/3. The clamp keeps a rounded length within the last
    // piece.
    const auto piece = std::min(std::upper_bound(_lengths.begin(), _lengths.end(), length), _lengths.end() - 1);
    const int index = static_cast<int>(piece - _lengths.begin());
    const float before = index == 0 ? 0 : _lengths[index - 1];
    const float within = *piece == before ? 0 : (length - before) / (*piece - before);
    return _segments[index / _subdivisions].At((index % _subdivisions + within) / _subdivisions);
}

Vec3 MeasuredPath::Segment::At(float t) const {
    const float s = 1 - t;
    return from * (s * s * s) + controlA * (3 * s * s * t) + controlB * (3 * s * t * t) + to * (t * t * t);
}
