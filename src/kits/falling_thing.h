#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Body2D;

// Falls straight down, as its board has it, in a maze that is turned by quarters. While that turns, or something in it,
// it is held fast and goes along.
class FallingThing : public Component {
    BOOST_DESCRIBE_CLASS(FallingThing, (Component), (), (), (_clearance))

public:
    void Init();
    void ChangeMovability(bool isDynamic);
    float Speed() const;  // up or down
    bool IsStill() const { return Speed() == 0; }

    // What it lay on is a wall now. It must not scrape along that.
    void LeaveWall(int quartersTurned);

private:
    float _clearance = 0;  // between it and the walls on both sides, when it is in their middle

    Ref<Body2D> _body;
};
