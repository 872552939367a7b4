#pragma once

#include "engine/base/geometry.h"

// What can lie under the pointer: colliders, and the pictures and texts of the interface. Components
// derive from it. Where an object has both kinds, the interface's decides and the colliders serve only
// contacts and hit filters.
struct ITouchable {
    // Whether the pointer at this place of the world is caught. Something told to let the pointer
    // through answers no; being disabled, hidden behind others or filtered is looked after elsewhere.
    virtual bool Contains(Vec2 world) const = 0;
    // On a board it keeps presses from what lies below it, though nobody hears them there.
    virtual bool IsCover() const { return false; }

protected:
    ~ITouchable() = default;
};
