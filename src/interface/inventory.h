#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/event.h"
#include "interface/inventory_object_data.h"

#include <functional>
#include <string>
#include <vector>

class Button;
class ComplexIconController;
class OnDropEvent;

// The things that the player carries, each an icon in the bar that is called as the item. Every change is
// saved at once.
class Inventory final : public Singleton<Inventory>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(Inventory, (Singleton<Inventory>), (ScrollController), (),
                         (_database, _slotPrefab, _complexSlotPrefab, _multiSlotPrefab, _partPrefab,
                          _flyingObjectPrefab, _leftButton, _rightButton, _maxVisibleNumberOfSlots,
                          _distanceBetweenIcons))

public:
    // What there is. Icons lie inside their slots.
    SceneObject* FindObjectInInventory(const std::string& name) const;
    SceneObject* FindCompleteObjectInInventory(const std::string& name) const;  // with all its parts
    ComplexIconController* IsThereAnyComplexInvWithGate() const;  // none if no item leads anywhere just now
    bool IsItemInInventorySave(const std::string& itemName) const;
    const std::vector<Ref<SceneObject>>& InventoryList() const { return _inventoryList; }

    // Changes. Who adds an item shows its slot, which is too small to be seen before.
    SceneObject* AddItemToInventory(const Asset<InventoryObjectData>& item, bool isLoadingMode = false,
                                    bool updatePlus = true, bool isScrollNeeded = true);
    void DeleteItemFromInventory(const Asset<InventoryObjectData>& item);
    void DeleteItemFromInventory(SceneObject& icon, OnDropEvent* drop = nullptr);  // saved when the drop succeeds
    void ReplaceInvItem(const Asset<InventoryObjectData>& oldItem, const Asset<InventoryObjectData>& newItem,
                        int position = -1);

    void SetPlusActive(const SceneObject& icon);  // it can be used now: items that want it show a mark

    // Items of several parts.
    bool IsMultiInvIconIndexInInventory(const std::string& itemName, int part) const;
    void SaveMultiItemState(const std::string& itemName, int part);
    void SaveComplexItemState(const std::string& itemName, int part, bool isShown);

    // There may be one for each character.
    const std::string& CurrentInventoryName() const { return _currentInventoryName; }
    void ChangeCurrentInventoryName(const std::string& name);
    Event<const std::string&, const std::string&> OnInventoryChange;
    static inline Event<const std::string&> OnAddToInventory;

    // The bar.
    SceneObject* FlyingObjectPrefab() const { return _flyingObjectPrefab.Get(); }  // the picture of what flies into it
    SceneObject* LeftButton() const;
    SceneObject* RightButton() const;
    int LeftItemIndex() const { return _leftItemIndex; }
    void SetLeftItemIndex(int index);
    void ScrollController(int direction);  // 1 shows the former icon, -1 the next
    void ScrollForHint(const SceneObject& icon, const std::function<void()>& onComplete = {});  // brings it into view
    void Scrollperformer(int direction, int count, const std::function<void()>& callback = {});

    bool IsInitialized() const override { return _isInitialized; }
    bool IsLoaded() const override { return _isLoaded; }
    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    int IndexOf(const std::string& itemName) const;  // in the database, -1: not there
    std::string PartsKey(const char* kind, const std::string& itemName) const;
    void SaveItem(const std::string& inventoryName, const std::string& itemName, bool isThere);
    void SaveDeletion(const std::string& inventoryName, const std::string& itemName);
    static Routine SaveDeletionAfter(Ref<OnDropEvent> drop, std::string inventoryName, std::string itemName);
    void ShowSavedItems();
    void ShowSavedParts(SceneObject& icon, const std::string& itemName);
    void Clear();
    void Arrange(bool atOnce);
    void ShowFormer() { ScrollController(1); }
    void ShowNext() { ScrollController(-1); }

    Asset<InventoryDatabase> _database;
    Ref<SceneObject> _slotPrefab, _complexSlotPrefab, _multiSlotPrefab, _partPrefab, _flyingObjectPrefab;
    Ref<Button> _leftButton, _rightButton;
    int _maxVisibleNumberOfSlots = 6;
    float _distanceBetweenIcons = 104;

    std::vector<Ref<SceneObject>> _inventoryList;
    std::string _currentInventoryName;
    int _leftItemIndex = 0;
    bool _isInitialized = false, _isLoaded = false;
};
