#pragma once

#include "engine/objects/scene_object.h"

#include <vector>

namespace MiniGames::mg_fightwithghosts::Scripts {

// Ways drawn in a scene: each four objects are the ends and controls of a curve. They share no point.
namespace Bezier {

std::vector<Vec3> GetBezierPath(const std::vector<Ref<SceneObject>>& controlPoints, int segmentsPerCurve);
std::vector<Vec3> GetSingleBezierPath(int currentIndex, const std::vector<Ref<SceneObject>>& controlPoints,
                                      int segmentsPerCurve);
Vec3 CalculateBezierPoint(const Vec3& p0, const Vec3& p1, const Vec3& p2, const Vec3& p3, float t);

}  // namespace Bezier

}  // namespace MiniGames::mg_fightwithghosts::Scripts
