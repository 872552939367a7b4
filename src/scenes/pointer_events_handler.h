#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Tells others what the pointer does to its object, so that one listener can look after many pieces. Pieces of
// the mini-games derive from it; an override that is to be heard of calls the version here.
class PointerEventsHandler : public Component,
                             public IPointerEnter,
                             public IPointerExit,
                             public IPointerClick,
                             public IPointerDrag {
    BOOST_DESCRIBE_CLASS(PointerEventsHandler, (Component), (), (), ())

public:
    static PointerEventsHandler& Of(SceneObject& object);  // which gets one if it has none

    Event<PointerEventsHandler&> OnMouseEnter, OnMouseExit, OnMouseClick, OnMouseDrag, OnBeginMouseDrag, OnEndMouseDrag;

    void OnPointerEnter(const PointerEvent&) override { OnMouseEnter(*this); }
    void OnPointerExit(const PointerEvent&) override { OnMouseExit(*this); }
    void OnPointerClick(const PointerEvent&) override { OnMouseClick(*this); }
    void OnDrag(const PointerEvent&) override { OnMouseDrag(*this); }
    void OnBeginDrag(const PointerEvent&) override { OnBeginMouseDrag(*this); }
    void OnEndDrag(const PointerEvent&) override { OnEndMouseDrag(*this); }
};
