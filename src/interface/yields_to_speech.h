#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// For what lies where somebody may speak, or appear: it goes out of sight until they have been heard. On its way over
// the place it takes no presses.
class YieldsToSpeech final : public Component {
    BOOST_DESCRIBE_CLASS(YieldsToSpeech, (Component), (), (), ())

protected:
    void OnUpdate() override;

private:
    Vec3 _place;
};
