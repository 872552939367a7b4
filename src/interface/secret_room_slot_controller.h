#pragma once

#include "engine/objects/component.h"

// Counts the collected pieces of the secret room.
class SecretRoomSlotController : public Component {
public:
    void Init() {}
    void ShowSlot(int /*previousCounterNumber*/) {}
    void HideImmediately() {}
};
