#pragma once

#include "scenes/zone_controller_base.h"

// The close-up of an item in the inventory. It is kept when the scene changes.
class InvZoneController : public ZoneControllerBase {
public:
    void InstantClose() {}  // without animation
};
