#pragma once

#include "engine/objects/component.h"

// Stands behind a note that fills the screen.
class BigNotesBackscreenController : public Component {
public:
    void Init() {}
    void Unload() {}
};
