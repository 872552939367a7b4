#pragma once

#include "engine/objects/component.h"

// The close-up of a note.
class BigUniversalNoteController : public Component {
public:
    void CloseNote() {}
};
