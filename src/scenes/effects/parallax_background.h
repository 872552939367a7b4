#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

enum class ChangeDirection { X, Y, Both };
BOOST_DESCRIBE_ENUM(ChangeDirection, X, Y, Both)

struct ParallaxLevel {
    Ref<SceneObject> _transform;
    float _factorScale = 0;  // of the pointer's way from the middle of the screen
    Vec3 StartOffset;
};
BOOST_DESCRIBE_STRUCT(ParallaxLevel, (), (_transform, _factorScale))

// Layers that move with the pointer, near ones more than far ones.
class ParallaxBackground final : public Component {
    BOOST_DESCRIBE_CLASS(ParallaxBackground, (Component), (), (), (_changeDirection, _levels))

protected:
    void OnStarted() override;
    void OnUpdate() override;

private:
    ChangeDirection _changeDirection = ChangeDirection::Both;
    List<ParallaxLevel> _levels;
    Vec2 _way;  // the pointer's, from the middle of the screen
};
