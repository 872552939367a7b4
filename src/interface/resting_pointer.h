#pragma once

#include "engine/input/input.h"
#include "engine/input/pointer.h"

#include <optional>

// Where the pointer was as something was let go. What lies or comes there would look chosen still if it shone, until
// the pointer has moved.
class RestingPointer {
public:
    void Remember() { _place = Input::Get().Position(); }
    bool IsThere() const { return _place && !Pointer::IsDrag(*_place, Input::Get().Position()); }

private:
    std::optional<Vec2> _place;
};
