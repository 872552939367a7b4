#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

// The bubble that tells what the player's character thinks.
class BbtController : public Component {
public:
    Event<> OnClickAfterShow;
};
