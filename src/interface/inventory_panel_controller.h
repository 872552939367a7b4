#pragma once

#include "engine/objects/component.h"

// The bar with the things that the player carries.
class InventoryPanelController : public Component {
public:
    void NotifyAboutAddingToInventory(bool /*isAdding*/) {}  // something is on its way: it stays out meanwhile
};
