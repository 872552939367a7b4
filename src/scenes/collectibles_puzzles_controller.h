#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

// A piece lying about in a location, to be collected.
class CollectiblesPuzzlesController : public Component {
public:
    Event<> onClicked;  // it has been taken, on an expedition
};
