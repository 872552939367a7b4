#pragma once

#include "engine/drawing/mesh.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

enum class ModeEnum { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(ModeEnum, Horizontal, Vertical)

// Lets the picture on its object run past, over and over, as a road under wheels: to the right, or downwards.
class MovingRoadShaderController final : public Component {
    BOOST_DESCRIBE_CLASS(MovingRoadShaderController, (Component), (), (),
                         (_speed, _timeDelta, _mode, _startPointX, _startPointY, _sizeX, _sizeY, _offsetUVX, _offsetUVY,
                          _powBase, _powValue))

protected:
    void OnStarted() override;

private:
    void Move(Mesh& mesh, bool isTiled) const;
    void AddRoad(Mesh& mesh, const Box& place, const Box& uv, const Color& color) const;
    Vec2 Narrowed(Vec2 part) const;

    float _speed = 100, _timeDelta = 0;  // units a second, and the seconds it is ahead at the start
    ModeEnum _mode = ModeEnum::Horizontal;

    // Where the road lies, as parts of the picture from its lower left, and at most to its end. The rest stands still.
    float _startPointX = 0, _startPointY = 0;
    float _sizeX = 1, _sizeY = 100;

    float _offsetUVX = 0, _offsetUVY = 0;  // how far it is shifted, as parts of the road
    float _powBase = 100;  // how wide it is still in the distance, in hundredths: on the right, or above
    float _powValue = 1;   // 1: it narrows evenly; the larger, the later
};
