#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Moves its object on screens as narrow as a tablet's, where it would lie under the buttons in the corners.
class NarrowScreenPlace final : public Component {
    BOOST_DESCRIBE_CLASS(NarrowScreenPlace, (Component), (), (), (_place))

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Apply();

    Vec2 _place, _usualPlace;
};
