#pragma once

#include "engine/objects/component.h"

// The icon of an item that is collected part by part.
class MultiIconController : public Component {
public:
    void IncrementCounter() {}
};
