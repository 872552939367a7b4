#pragma once

#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Something in a room that is worth a line: the text of its own name, among those of the room.
class Remark final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(Remark, (Component), (), (), ())

public:
    void OnPointerDown(const PointerEvent& event) override;
};
