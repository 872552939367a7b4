#pragma once

#include "core/singleton.h"
#include "interface/inventory_object_data.h"

#include <functional>
#include <string>

class OnDropEvent;

// The things that the player carries, each an icon in the bar that is called as the item.
class Inventory : public Singleton<Inventory> {
public:
    // What there is. Icons lie inside their slots.
    SceneObject* FindObjectInInventory(const std::string& /*name*/) const { return nullptr; }
    SceneObject* FindCompleteObjectInInventory(const std::string& name) const { return FindObjectInInventory(name); }
    bool IsItemInInventorySave(const std::string& /*itemName*/) const { return false; }
    const std::vector<Ref<SceneObject>>& InventoryList() const { return _inventoryList; }

    // Changes, which are saved at once.
    SceneObject* AddItemToInventory(const Asset<InventoryObjectData>& /*item*/, bool /*isLoadingMode*/ = false,
                                    bool /*updatePlus*/ = true, bool /*isScrollNeeded*/ = true) {
        return nullptr;
    }
    void DeleteItemFromInventory(const Asset<InventoryObjectData>& /*item*/) {}
    void DeleteItemFromInventory(SceneObject& /*item*/, OnDropEvent* /*drop*/ = nullptr) {}
    void ReplaceInvItem(const Asset<InventoryObjectData>& /*oldItem*/, const Asset<InventoryObjectData>& /*newItem*/,
                        int /*position*/ = -1) {}

    // Items of several parts.
    bool IsMultiInvIconIndexInInventory(const std::string& /*itemName*/, int /*part*/) const { return false; }
    void SaveMultiItemState(const std::string& /*itemName*/, int /*part*/) {}
    void SaveComplexItemState(const std::string& /*itemName*/, int /*part*/, bool /*isShown*/) {}

    // There may be one for each character.
    const std::string& CurrentInventoryName() const { return _currentInventoryName; }
    void ChangeCurrentInventoryName(const std::string& name) { _currentInventoryName = name; }

    // The bar.
    SceneObject* FlyingObjectPrefab() const { return nullptr; }  // the picture of what flies into it
    SceneObject* LeftButton() const { return nullptr; }
    SceneObject* RightButton() const { return nullptr; }
    int LeftItemIndex() const { return _leftItemIndex; }
    void SetLeftItemIndex(int index) { _leftItemIndex = index; }
    void Scrollperformer(int /*direction*/, int /*count*/, const std::function<void()>& callback = {}) {
        if (callback) callback();
    }

private:
    std::vector<Ref<SceneObject>> _inventoryList;
    std::string _currentInventoryName;
    int _leftItemIndex = 0;
};
