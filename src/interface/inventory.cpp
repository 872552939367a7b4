#include "interface/inventory.h"

#include "core/bits.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/complex_icon_controller.h"
#include "interface/icon_controller.h"
#include "interface/inv_zones_instances_controller.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_drop_event.h"
#include "services/analytics.h"

#include <algorithm>

// Icons lie in slots, and the slots in a row that is wider than the bar. The first one to be seen is at
// `_leftItemIndex`; Arrange moves every slot to where it belongs from there.

namespace {

const std::string CurrentNameKey = "current_inventory_name";
constexpr float SlideTime = 0.25f;

const std::vector<Asset<Sprite>>& PartsOf(const InventoryObjectData& item) {
    static const std::vector<Asset<Sprite>> None;
    if (const auto* multi = dynamic_cast<const DefaultMultiInventoryObjectData*>(&item)) return multi->Icons();
    const auto* complex = dynamic_cast<const DefaultComplexInventoryObjectData*>(&item);
    return complex ? complex->Icons() : None;
}

InvZonesInstancesController* Zones() { return InvZonesInstancesController::Instance.Get(); }

}  // namespace

// ---- what there is

SceneObject* Inventory::FindObjectInInventory(const std::string& name) const {
    for (const Ref<SceneObject>& icon : _inventoryList)
        if (icon && icon->Name() == name) return icon.Get();
    return nullptr;
}

SceneObject* Inventory::FindCompleteObjectInInventory(const std::string& name) const {
    SceneObject* icon = FindObjectInInventory(name);
    const auto* multi = icon ? icon->Get<MultiIconController>() : nullptr;
    return multi && !multi->IsReadyToDrag() ? nullptr : icon;
}

ComplexIconController* Inventory::IsThereAnyComplexInvWithGate() const {
    for (const Ref<SceneObject>& icon : _inventoryList)
        if (auto* complex = icon ? icon->Get<ComplexIconController>() : nullptr;
            complex && !complex->GateToScene().empty())
            return complex;
    return nullptr;
}

int Inventory::IndexOf(const std::string& itemName) const {
    const auto& items = _database->Items();
    const auto item =
        std::find_if(items.begin(), items.end(), [&](const auto& i) { return i && i->FileName() == itemName; });
    return item == items.end() ? -1 : static_cast<int>(item - items.begin());
}

// ---- adding

SceneObject* Inventory::AddItemToInventory(const Asset<InventoryObjectData>& item, bool isLoadingMode,
                                           bool /*updatePlus*/, bool isScrollNeeded) {
    const std::string& name = item->FileName();
    if (SceneObject* icon = FindObjectInInventory(name)) return icon;
    const bool isComplex = item->Type() == INVENTORYITEMTYPE::COMPLEX;
    const Ref<SceneObject>& pattern = isComplex                                  ? _complexSlotPrefab
                                      : item->Type() == INVENTORYITEMTYPE::MULTI ? _multiSlotPrefab
                                                                                 : _slotPrefab;
    SceneObject& slot = Instantiate(*pattern, &Object());
    slot.SetName(name + "_slot");
    slot.SetLocalScale({0, 0, 1});
    SceneObject& icon = *slot.Children().front();
    icon.SetName(name);
    icon.Get<IconControllerBase>()->Init(*item);
    for (const Asset<Sprite>& part : PartsOf(*item))
        Instantiate(*_partPrefab, icon.Children().front()).Get<Image>()->SetSprite(part);
    if (isComplex) icon.Children().front()->Children().front()->SetActive(true);
    _inventoryList.push_back(&icon);

    if (!isLoadingMode) {
        SaveItem(_currentInventoryName, name, true);
        Analytics::Report("GetItem", {{"item", name}});
        const int hidden = static_cast<int>(_inventoryList.size()) - _maxVisibleNumberOfSlots;
        if (isScrollNeeded) _leftItemIndex = std::max(_leftItemIndex, hidden);
        if (isComplex) Zones()->CreateNewInvZone(*icon.Get<ComplexIconController>());
    }
    slot.SetLocalPosition({static_cast<float>(_inventoryList.size() - 1 - _leftItemIndex) * _distanceBetweenIcons, 0});
    Arrange(isLoadingMode);
    SetPlusActive(icon);
    OnAddToInventory(name);
    return &icon;
}

void Inventory::SetPlusActive(const SceneObject& icon) {
    if (Zones() && FindCompleteObjectInInventory(icon.Name())) Zones()->CheckItemToUseAndUpdatePlus(icon.Name());
}

// ---- taking away

void Inventory::DeleteItemFromInventory(const Asset<InventoryObjectData>& item) {
    if (SceneObject* icon = FindObjectInInventory(item->FileName())) DeleteItemFromInventory(*icon);
}

void Inventory::DeleteItemFromInventory(SceneObject& icon, OnDropEvent* drop) {
    const auto place = std::find(_inventoryList.begin(), _inventoryList.end(), &icon);
    if (place == _inventoryList.end()) return;
    _inventoryList.erase(place);
    const std::string name = icon.Name(), inventoryName = _currentInventoryName;
    if (Zones()) Zones()->DeleteInvZone(name);
    if (drop)
        Executor::Host(SaveDeletionAfter(drop, inventoryName, name));
    else
        SaveDeletion(inventoryName, name);

    SceneObject* slot = icon.Parent();
    Tween::Scale(slot, 0, SlideTime).OnComplete([slot = Ref<SceneObject>(slot)] {
        if (slot) World::Get().Destroy(*slot);
    });
    Arrange(false);
}

void Inventory::ReplaceInvItem(const Asset<InventoryObjectData>& oldItem, const Asset<InventoryObjectData>& newItem,
                               int position) {
    SceneObject* former = FindObjectInInventory(oldItem->FileName());
    if (!former) return Report::Warning(oldItem->FileName() + " not found in inventory for replacement.");
    const auto place = std::find(_inventoryList.begin(), _inventoryList.end(), former) - _inventoryList.begin();
    DeleteItemFromInventory(*former);
    SceneObject* icon = AddItemToInventory(newItem, false, true, false);
    icon->Parent()->SetLocalScale({1, 1, 1});
    std::erase(_inventoryList, Ref<SceneObject>(icon));
    const auto wanted = std::min<std::size_t>(position < 0 ? place : position, _inventoryList.size());
    _inventoryList.insert(_inventoryList.begin() + static_cast<std::ptrdiff_t>(wanted), icon);
    Arrange(false);
}

// ---- the saves

bool Inventory::IsItemInInventorySave(const std::string& itemName) const {
    const int index = IndexOf(itemName);
    if (index < 0) return false;
    const int word = SaverAdapter::GetInt(_currentInventoryName + "_Inventory_" + std::to_string(index / 32));
    return BitOperations::Contains(word, Bits::GetBit(index % 32));
}

void Inventory::SaveItem(const std::string& inventoryName, const std::string& itemName, bool isThere) {
    const int index = IndexOf(itemName);
    if (index < 0) return Report::Warning("'" + itemName + "' is missing in the item database and can't be saved");
    const std::string key = inventoryName + "_Inventory_" + std::to_string(index / 32);
    const int word = SaverAdapter::GetInt(key), bit = Bits::GetBit(index % 32);
    SaverAdapter::SetInt(key, isThere ? BitOperations::Add(word, bit) : BitOperations::Remove(word, bit));
    SaverAdapter::Save();
}

void Inventory::SaveDeletion(const std::string& inventoryName, const std::string& itemName) {
    const std::string parts = inventoryName + "_MultiInventory_" + std::to_string(IndexOf(itemName));
    if (SaverAdapter::HasKey(parts)) SaverAdapter::DeleteKey(parts);
    SaveItem(inventoryName, itemName, false);
}

// An item whose use is broken off by the end of the game is there again when it goes on.
Routine Inventory::SaveDeletionAfter(Ref<OnDropEvent> drop, std::string inventoryName, std::string itemName) {
    bool isDone = false;
    const Subscription success = drop->OnDropSuccess.Listen([&isDone] { isDone = true; });
    while (drop && !isDone) co_await NextFrame();
    if (isDone && Instance) Instance->SaveDeletion(inventoryName, itemName);
}

std::string Inventory::PartsKey(const char* kind, const std::string& itemName) const {
    return _currentInventoryName + kind + std::to_string(IndexOf(itemName));
}

bool Inventory::IsMultiInvIconIndexInInventory(const std::string& itemName, int part) const {
    return BitOperations::Contains(SaverAdapter::GetInt(PartsKey("_MultiInventory_", itemName)), Bits::GetBit(part));
}

void Inventory::SaveMultiItemState(const std::string& itemName, int part) {
    const std::string key = PartsKey("_MultiInventory_", itemName);
    SaverAdapter::SetInt(key, BitOperations::Add(SaverAdapter::GetInt(key), Bits::GetBit(part)));
    SaverAdapter::Save();
}

void Inventory::SaveComplexItemState(const std::string& itemName, int part, bool isShown) {
    const std::string key = PartsKey("_ComplexInventory_", itemName);
    const int parts = SaverAdapter::GetInt(key, 1), bit = Bits::GetBit(part);
    SaverAdapter::SetInt(key, isShown ? BitOperations::Add(parts, bit) : BitOperations::Remove(parts, bit));
    SaverAdapter::Save();
}

// ---- loading

void Inventory::Initialize() {
    _leftButton->OnClick.Add(this, &Inventory::ShowFormer);
    _rightButton->OnClick.Add(this, &Inventory::ShowNext);
    _isInitialized = true;
}

void Inventory::Load() {
    _currentInventoryName = SaverAdapter::GetString(CurrentNameKey);
    ShowSavedItems();
    _isLoaded = true;
}

void Inventory::Unload() {
    Clear();
    _isLoaded = false;
}

void Inventory::ChangeCurrentInventoryName(const std::string& name) {
    OnInventoryChange(_currentInventoryName, name);
    if (name == _currentInventoryName) return;
    _currentInventoryName = name;
    SaverAdapter::SetString(CurrentNameKey, name);
    SaverAdapter::Save();
    Clear();
    Zones()->DeleteAllZones();
    ShowSavedItems();
    Zones()->LoadArea();
}

void Inventory::ShowSavedItems() {
    if (!PlayerInfo::Instance || !PlayerInfo::Instance->IsStoryMode) return;
    const auto& items = _database->Items();
    for (auto item = items.rbegin(); item != items.rend(); ++item) {  // what was added to the game last comes first
        if (!*item || !IsItemInInventorySave((*item)->FileName())) continue;
        SceneObject* icon = AddItemToInventory(*item, true);
        icon->Parent()->SetLocalScale({1, 1, 1});
        ShowSavedParts(*icon, (*item)->FileName());
    }
}

void Inventory::ShowSavedParts(SceneObject& icon, const std::string& itemName) {
    if (icon.Get<ComplexIconController>()) {
        const int shown = SaverAdapter::GetInt(PartsKey("_ComplexInventory_", itemName), 1);
        const auto& parts = icon.Children().front()->Children();
        for (int part = 0; part < static_cast<int>(parts.size()); ++part)
            parts[part]->SetActive(BitOperations::Contains(shown, Bits::GetBit(part)));
    }
    auto* controller = icon.Get<MultiIconController>();
    if (!controller) return;
    const auto& parts = icon.Children().front()->Children();
    for (int part = 0; part < static_cast<int>(parts.size()); ++part) {
        if (!IsMultiInvIconIndexInInventory(itemName, part)) continue;
        parts[part]->SetActive(true);
        controller->IncrementCounter();
    }
}

void Inventory::Clear() {
    for (const Ref<SceneObject>& icon : std::exchange(_inventoryList, {}))
        if (icon) World::Get().DestroyNow(*icon->Parent());
    _leftItemIndex = 0;
}

// ---- the bar

SceneObject* Inventory::LeftButton() const { return _leftButton ? &_leftButton->Object() : nullptr; }
SceneObject* Inventory::RightButton() const { return _rightButton ? &_rightButton->Object() : nullptr; }

void Inventory::SetLeftItemIndex(int index) {
    _leftItemIndex = index;
    Arrange(false);
}

void Inventory::ScrollController(int direction) { SetLeftItemIndex(_leftItemIndex - direction); }

void Inventory::ScrollForHint(const SceneObject& icon, const std::function<void()>& onComplete) {
    const int place =
        static_cast<int>(std::find(_inventoryList.begin(), _inventoryList.end(), &icon) - _inventoryList.begin());
    SetLeftItemIndex(std::clamp(_leftItemIndex, place - _maxVisibleNumberOfSlots + 1, place));
    if (onComplete) onComplete();
}

void Inventory::Scrollperformer(int /*direction*/, int /*count*/, const std::function<void()>& callback) {
    Arrange(false);
    if (callback) callback();
}

void Inventory::Arrange(bool atOnce) {
    const int count = static_cast<int>(_inventoryList.size());
    _leftItemIndex = std::clamp(_leftItemIndex, 0, std::max(0, count - _maxVisibleNumberOfSlots));
    for (int i = 0; i < count; ++i) {
        const Ref<SceneObject> slot = _inventoryList[i]->Get<IconControllerBase>()->Slot();
        const float x = static_cast<float>(i - _leftItemIndex) * _distanceBetweenIcons;
        if (atOnce)
            slot->SetLocalPosition({x, 0});
        else
            Tween::MoveLocalX(slot, x, SlideTime);
    }
    _leftButton->Object().SetActive(_leftItemIndex > 0);
    _rightButton->Object().SetActive(count - _leftItemIndex > _maxVisibleNumberOfSlots);
}

REGISTER_COMPONENT(Inventory);
