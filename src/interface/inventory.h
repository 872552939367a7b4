#pragma once

#include "core/singleton.h"

#include <string>

class OnDropEvent;

// The things that the player carries, each an icon in the bar that is called as the item.
class Inventory : public Singleton<Inventory> {
public:
    SceneObject* FindObjectInInventory(const std::string& /*name*/) const { return nullptr; }
    SceneObject* FindCompleteObjectInInventory(const std::string& name) const { return FindObjectInInventory(name); }
    void DeleteItemFromInventory(SceneObject& /*item*/, OnDropEvent* /*drop*/ = nullptr) {}
};
