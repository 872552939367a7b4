#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// A board. Lights, marks and words may lie over what is pressed on it: whatever hears no presses itself leaves them to
// what lies below it there and does. Only what holds such a thing, as a page with a button on it, covers the rest, as
// does a picture that the scene itself calls a raycast target.
class PressedThrough final : public Component {
    BOOST_DESCRIBE_CLASS(PressedThrough, (Component), (), (), ())

public:
    static void Make(SceneObject& board);
};
