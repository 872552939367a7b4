/*
 * Builds paths that bend between two places, and collects the points of a path from marker
 * objects.
 */
#include "core/tween_path.h"

#include "engine/reflection/register.h"

namespace TweenPathUtils {

// The end comes first, then the controls: from (0, 0) to (10, 4) at 0.5 these are (5, 0) and (10,
// 2).
Path GetBezierPath(const Vec3& a, const Vec3& b, float curveFactor, int subdivisions) {
    return {PathType::CubicBezier,
            {b, {a.x - (a.x - b.x) * curveFactor, a.y}, {b.x, b.y + (a.y - b.y) * curveFactor}},
            subdivisions};
}

Path GetInvertBezierPath(const Vec3& a, const Vec3& b, float curveFactor, int subdivisions) {
    return {PathType::CubicBezier,
            {b, {a.x, a.y - (a.y - b.y) * curveFactor}, {b.x + (a.x - b.x) * curveFactor, b.y}},
            subdivisions};
}

}  // namespace TweenPathUtils

std::vector<Vec3> TweenPathTransforms::Points() const {
    std::vector<Vec3> points;
    // An empty marker is left out, so there may be fewer points than entries.
    for (const Ref<SceneObject>& marker : _points)
        if (marker) points.push_back(marker->Position());
    return points;
}

REGISTER_COMPONENT(TweenPath);
REGISTER_COMPONENT(TweenPathTransforms);
