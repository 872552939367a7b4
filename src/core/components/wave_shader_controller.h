#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Lets the picture on its object, a sprite or one of the interface, sway like something under water.
class WaveShaderController final : public Component {
    BOOST_DESCRIBE_CLASS(WaveShaderController, (Component), (), (),
                         (_speed, _timeDelta, _amplitude, _frequency, _scale, _angle))

protected:
    void OnStarted() override;

private:
    float _speed = 3, _timeDelta = 0;          // how fast the waves run, and how far they are at the start
    float _amplitude = 3, _frequency = 0.06f;  // in units, and per unit
    float _scale = 1;
    float _angle = 20;  // the way they run, in degrees
};
