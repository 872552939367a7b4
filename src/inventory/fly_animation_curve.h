#pragma once

#include "engine/animation/curve.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// On the picture that flies into the inventory: how far it swerves on the way.
class FlyAnimationCurve : public Component {
    BOOST_DESCRIBE_CLASS(FlyAnimationCurve, (Component), (), (), (_xCurve))

public:
    float SwerveAt(float way) const { return _xCurve.At(way); }  // way: 0..1

private:
    Curve _xCurve;
};
