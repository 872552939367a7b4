#pragma once

#include "core/drag_drop_help_methods.h"

// Something is led by the pointer until it is let go. Who can't hold it presses it once, leads it, and presses again to
// let go of it. Meanwhile a finger, which has to be lifted, says by each press beside it where it goes next.
Routine Lead(const SceneObject& thing, std::function<void()> onFollow, std::function<void()> onLetGo,
             DRAGTYPE type = DRAGTYPE::REALDRAG);
