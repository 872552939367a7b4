#include "kits/bezier.h"

#include "engine/base/report.h"

namespace MiniGames::mg_fightwithghosts::Scripts {

std::vector<Vec3> Bezier::GetBezierPath(const std::vector<Ref<SceneObject>>& controlPoints, int segmentsPerCurve) {
    const int count = static_cast<int>(controlPoints.size());
    if (count < 4 || count % 4 != 0)
        Report::Warning("Check Bezier control points. Should be minimum 4 and divisible by 4");
    std::vector<Vec3> path;
    for (int i = 0; i < count - 3; i += 4) {
        const std::vector<Vec3> curve = GetSingleBezierPath(i, controlPoints, segmentsPerCurve);
        path.insert(path.end(), curve.begin(), curve.end());
    }
    return path;
}

std::vector<Vec3> Bezier::GetSingleBezierPath(int currentIndex, const std::vector<Ref<SceneObject>>& controlPoints,
                                              int segmentsPerCurve) {
    const auto point = [&](int i) { return controlPoints[currentIndex + i]->Position(); };
    std::vector<Vec3> path;
    for (int k = 0; k <= segmentsPerCurve; ++k)
        path.push_back(CalculateBezierPoint(point(0), point(1), point(2), point(3),
                                            static_cast<float>(k) / static_cast<float>(segmentsPerCurve)));
    return path;
}

Vec3 Bezier::CalculateBezierPoint(const Vec3& p0, const Vec3& p1, const Vec3& p2, const Vec3& p3, float t) {
    const float s = 1 - t;
    return p0 * (s * s * s) + p1 * (3 * s * s * t) + p2 * (3 * s * t * t) + p3 * (t * t * t);
}

}  // namespace MiniGames::mg_fightwithghosts::Scripts
