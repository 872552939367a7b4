#pragma once

#include "engine/drawing/drawable.h"

#include <boost/describe/class.hpp>

// Lets the canvas on its object fill the whole screen, also the room that the game's picture leaves beside it.
class WholeScreen final : public Component, public IMask {
    BOOST_DESCRIBE_CLASS(WholeScreen, (Component), (), (), ())

public:
    void Open(Painter& painter) const override;
    void Close(Painter& painter) const override;
    bool BelongsToLooks() const override { return true; }
};
