#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"

// Tells the player that they go on as somebody else.
class SwithCharacterWindow : public StaticInstance<SwithCharacterWindow> {
public:
    bool IsShown() const { return false; }
    Event<> OnHide;
};
