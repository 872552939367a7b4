#pragma once

#include "engine/animation/path.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

// Curves between two places, to be followed by a tween: Tween::Follow(item, GetBezierPath(a, b, 0.7f, 3), 1).
// The factor says how deep they bend, from 0, straight, to 1.
namespace TweenPathUtils {

Path GetBezierPath(const Vec3& positionA, const Vec3& positionB, float curveFactor, int subdivisions);  // leaves level
Path GetInvertBezierPath(const Vec3& positionA, const Vec3& positionB, float curveFactor,
                         int subdivisions);  // leaves upright

}  // namespace TweenPathUtils

// A path authored on an object.
class ATweenPath : public Component {
    BOOST_DESCRIBE_CLASS(ATweenPath, (Component), (), (), (_pathType, _subdivisions, _isClosedPath))

public:
    virtual std::vector<Vec3> Points() const = 0;
    bool IsClosedPath() const { return _isClosedPath; }  // the path made from it stays open all the same
    int Subdivisions() const { return _subdivisions; }

    Path CreatePath() const { return {_pathType, Points(), _subdivisions}; }

private:
    PathType _pathType = PathType::Linear;
    int _subdivisions = 10;
    bool _isClosedPath = false;
};

class TweenPath : public ATweenPath {
    BOOST_DESCRIBE_CLASS(TweenPath, (ATweenPath), (), (), (_points))

public:
    std::vector<Vec3> Points() const override { return _points; }

private:
    std::vector<Vec3> _points;
};

// Leads through marker objects, wherever they stand when it is asked.
class TweenPathTransforms : public ATweenPath {
    BOOST_DESCRIBE_CLASS(TweenPathTransforms, (ATweenPath), (), (), (_points))

public:
    std::vector<Vec3> Points() const override;

private:
    std::vector<Ref<SceneObject>> _points;
};
