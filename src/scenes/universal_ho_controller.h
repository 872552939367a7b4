#pragma once

#include "engine/objects/component.h"

// A hidden-object scene inside a location or a close-up.
class UniversalHOController : public Component {
public:
    void InitHO() {}  // once, before it is played
};
