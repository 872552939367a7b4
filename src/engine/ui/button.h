#pragma once

#include "engine/reflection/bound_event.h"
#include "engine/ui/selectable.h"

// Tells of clicks.
class Button : public Selectable, public IPointerClick {
    BOOST_DESCRIBE_CLASS(Button, (Selectable), (Click, OnClick), (), ())

public:
    BoundEvent<> OnClick;

    void Click();  // as if the player did it
    void OnPointerClick(const PointerEvent&) override { Click(); }
};
