#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// On what points at the object of a hint: it goes when its clip says so, or with its object.
class HintAnimationController final : public Component {
    BOOST_DESCRIBE_CLASS(HintAnimationController, (Component), (GoAway), (), ())

public:
    void GoAway();

protected:
    void OnDisabled() override { GoAway(); }
};
