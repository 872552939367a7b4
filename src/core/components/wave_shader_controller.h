#pragma once

#include "engine/drawing/mesh.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Lets the picture on its object, a sprite or one of the interface, sway like something under water.
class WaveShaderController final : public Component {
    BOOST_DESCRIBE_CLASS(WaveShaderController, (Component), (), (),
                         (_speed, _timeDelta, _amplitude, _frequency, _scale, _height, _width, _angle,
                          _emissionStrength))

protected:
    void OnStarted() override;

private:
    void Glow();

    float _speed = 3, _timeDelta = 0;          // how fast the waves run, and how far they are at the start
    float _amplitude = 3, _frequency = 0.06f;  // in units, and per unit
    float _scale = 1;
    float _height = 1, _width = 1;  // the picture's own, whatever is authored
    float _angle = 20;              // the way they run, in degrees
    float _emissionStrength = 0;    // how much the picture glows
    Mesh _drawn;                    // what is to glow
};
