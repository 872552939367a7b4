#pragma once

#include "engine/animation/tween.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Comes a little nearer whenever it appears, in a pause, too.
class GrowsIn final : public Component {
    BOOST_DESCRIBE_CLASS(GrowsIn, (Component), (), (), (_fromScale, _seconds))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    float _fromScale = 0.9f, _seconds = 0.25f;
    Vec3 _fullScale;
    Tween _growing;
};
