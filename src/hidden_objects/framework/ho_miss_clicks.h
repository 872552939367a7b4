#pragma once

#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Presses that find nothing. Each is shown for a moment, and the profile remembers that there was one until the
// scene is won. Small scenes inside a close-up forgive them, and everywhere the second half of a double click is.
class HOMissClickManager {
public:
    static void Init();
    static void OnHit();                             // something was found or worked on, at the pointer
    static bool IsSecondPress();                     // the pointer is still there, and hardly any time has passed
    static bool IsTextUp();                          // the press may only have been to close it
    static void OnHOMissClick();                     // at the pointer
    static void OnPressBeside(const PointerEvent&);  // likewise, unless a finger meant a thing close by
};

// An area behind the things to find.
class HOMissClickArea final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(HOMissClickArea, (Component), (), (), ())

public:
    void OnPointerDown(const PointerEvent& event) override { HOMissClickManager::OnPressBeside(event); }
};
