#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "interface/inventory_object_data.h"
#include "scenes/carried_items.h"

#include <functional>
#include <string>
#include <vector>

class Button;
class CanvasGroup;
class ComplexIconController;
class OnDropEvent;

// The things that the player carries, each an icon in the bar that is called as the item. Every change is
// saved at once. It lies on the row of slots, which is moved behind the window of the bar.
class Inventory final : public Singleton<Inventory>, public IGameSystem, public ICarriedItems {
    BOOST_DESCRIBE_CLASS(Inventory, (Singleton<Inventory>), (ScrollController), (),
                         (_slotPrefab, _complexSlotPrefab, _multiSlotPrefab, _complexIconStatePrefab,
                          _flyingObjectPrefab, _leftButton, _rightButton, _maxVisibleNumberOfSlots))

public:
    // What there is. Icons lie inside their slots.
    const List<Ref<SceneObject>>& InventoryList() const { return _inventoryList; }
    SceneObject* FindObjectInInventory(const std::string& name) const override;
    SceneObject* FindCompleteObjectInInventory(const std::string& name) const override;
    bool IsWithOthersIn(const std::string& sceneName, const std::string& name) const override;
    ComplexIconController* IsThereAnyComplexInvWithGate() const;  // none if no item leads to something to do
    bool IsItemInInventorySave(const std::string& name) const;
    bool IsCompleteIn(const std::string& inventoryName, const std::string& itemName) const;  // whosever that is
    bool IsLeaving(const std::string& itemName) const;  // it has just been used, which isn't saved yet
    static std::vector<std::string> SavedOrder(const std::string& inventoryName);  // names, as they lay in the bar

    // Changes. Who adds an item shows its slot, which is too small to be seen before.
    SceneObject* AddItemToInventory(const Asset<InventoryObjectData>& itemData, bool isLoadingMode, bool updatePlus,
                                    bool isScrollNeeded);
    SceneObject* AddAndScaleItem(const Asset<InventoryObjectData>& itemData, bool toAddOnlyPartIfMulti,
                                 bool isLoadingMode, bool isScrollNeeded);  // and shown
    void AddItemFromCheckpoint(const Asset<InventoryObjectData>& invData, std::function<void()> onComplete);
    void DeleteItemFromInventory(const Asset<InventoryObjectData>& itemData);
    void DeleteItemFromInventory(SceneObject& toDelete, OnDropEvent* drop = nullptr);  // for good if the drop succeeds
    void ReplaceInvItem(const Asset<InventoryObjectData>& invObjectToReplace,
                        const Asset<InventoryObjectData>& invObjectReplacer, int newSiblingIndex = -1);
    void EmptyInventory();
    void SetPlusActive(const SceneObject& icon);  // it can be used now: items that want it show a mark
    static inline Event<const std::string&> OnAddToInventory;

    // Items of several parts.
    bool IsMultiInvIconIndexInInventory(const std::string& invName, int iconIndex) const;
    void SaveMultiItemState(const std::string& item, int childIndex);
    void SaveComplexItemState(const std::string& item, int childIndex, bool isAdding);
    std::string PartsKey(INVENTORYITEMTYPE type, int itemIndex) const;  // of the save, in the current inventory

    // There may be one for each character.
    const std::string& CurrentInventoryName() const { return _currentInventoryName; }
    void ChangeCurrentInventoryName(const std::string& newInventoryName);
    Event<const std::string&, const std::string&> OnInventoryChange;

    // What the loader has found in the save.
    void SetAllItemNames(std::vector<std::string> names) { _allItemNames = std::move(names); }
    void SetStoredItemsMask(std::vector<int> mask) { _storedItemsMask = std::move(mask); }

    // The bar.
    SceneObject* FlyingObjectPrefab() const { return _flyingObjectPrefab.Get(); }  // the picture of what flies into it
    SceneObject* LeftButton() const;
    SceneObject* RightButton() const;
    void ScrollController(int direction);  // 1 shows the former icon, -1 the next
    void ScrollToStart();
    void ScrollForHint(const SceneObject& obj, const std::function<void()>& callBack = {});  // brings it into view

    void Initialize() override;
    void Load() override;
    void Unload() override;

protected:
    void OnCreated() override;

private:
    int IndexOf(const std::string& itemName) const;  // -1: it can't be saved
    void SaveWord(int word) const;
    void SaveOrder() const;
    void SaveInvAddition(const std::string& itemName);
    void SaveInvDeletion(const std::string& itemDataName, const std::string& inventoryName);
    static Routine SaveInvDeletionAfter(Ref<OnDropEvent> drop, std::string inventoryName);
    static Routine SaveDeletionOnceEmptied(std::string name, std::string inventoryName);

    SceneObject& CreateIcon(const Asset<InventoryObjectData>& itemData);
    void ForceClearInventory();
    void DestroySlot(SceneObject& icon);
    Routine RemoveSlot(Ref<SceneObject> slot, Ref<SceneObject> icon);

    void Scrollperformer(int direction, int count, const std::function<void()>& callBack = {});
    Routine Scroll(int direction, int count, std::function<void()> callBack);
    void CheckButtonsActivity();
    void LockInventory(bool state);

    Ref<SceneObject> _slotPrefab, _complexSlotPrefab, _multiSlotPrefab, _complexIconStatePrefab, _flyingObjectPrefab;
    Ref<Button> _leftButton, _rightButton;
    int _maxVisibleNumberOfSlots = 6;

    List<Ref<SceneObject>> _inventoryList;
    std::string _currentInventoryName;
    List<std::string> _allItemNames;  // in the order of their bits
    List<int> _storedItemsMask;
    std::vector<std::string> _leaving;  // of any character: "ines/inv_key"

    int _leftItemIndex = 0;  // the first icon to be seen
    float _distanceBetweenIcons = 0;
    Vec3 _contentStartLocalPosition;
    List<Ref<CanvasGroup>> _canvasesWithLockableInput;
    bool _isScrolling = false;
};
