#pragma once

#include "engine/objects/component.h"

// The close-up of a note.
class BigUniversalNoteController : public Component {
public:
    void CloseNote() {}
    bool HasActions() const { return false; }  // there is something to do with it
    SceneObject* GetHint(bool& /*isResetHint*/) const { return nullptr; }
};
