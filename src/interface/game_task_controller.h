#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <string>

// What the player is to do in the story just now.
class GameTaskController : public Component {
public:
    Event<> OnTaskHidden;  // the banner of a new task has gone
    static std::string GetCurrentTaskString() { return ""; }
};
