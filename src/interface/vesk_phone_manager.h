#pragma once

#include "core/singleton.h"

// Calls and messages on the player's phone.
class VeskPhoneManager : public StaticInstance<VeskPhoneManager> {
public:
    bool IsActive() const { return false; }  // something is to be done on it
    int GetViewCanvasOrderIndex() const { return -1; }
};
