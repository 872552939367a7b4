#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Movement for its own sake, about the place where the object stands when it is shown. Each one draws its own periods
// and ways, so that no two move alike.

// Floats: turns to and fro, and drifts along a line.
class AnimLevitation final : public Component {
    BOOST_DESCRIBE_CLASS(AnimLevitation, (Component), (), (),
                         (MinRotationTime, MaxRotationTime, MinRotationAmplitude, MaxRotationAmplitude, MinMovementTime,
                          MaxMovementTime, MinMovementAmplitude, MaxMovementAmplitude))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Float();

    float MinRotationTime = 2, MaxRotationTime = 4;             // seconds there and back
    float MinRotationAmplitude = 5, MaxRotationAmplitude = 10;  // degrees
    float MinMovementTime = 2, MaxMovementTime = 4;
    float MinMovementAmplitude = 5, MaxMovementAmplitude = 10;

    Vec3 _startPosition;
    float _startAngle = 0;
};

// Breathes: its width and height swing, each for itself.
class AnimLevitationScale final : public Component {
    BOOST_DESCRIBE_CLASS(AnimLevitationScale, (Component), (), (),
                         (_minScaleXTime, _maxScaleXTime, _minScaleXAmplitude, _maxScaleXAmplitude, _minScaleYTime,
                          _maxScaleYTime, _minScaleYAmplitude, _maxScaleYAmplitude))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Breathe();

    float _minScaleXTime = 2, _maxScaleXTime = 4, _minScaleXAmplitude = 5, _maxScaleXAmplitude = 10;  // percent
    float _minScaleYTime = 2, _maxScaleYTime = 4, _minScaleYAmplitude = 5, _maxScaleYAmplitude = 10;

    Vec3 _startScale;
};
