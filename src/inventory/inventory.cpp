#include "inventory/inventory.h"

#include "core/analytics.h"
#include "core/helpers.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/base/clock.h"
#include "engine/base/list.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/achievements_controller.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/icon_controller.h"
#include "inventory/inv_zones_instances_controller.h"
#include "inventory/inventory_loader.h"
#include "inventory/swith_character_window.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/location_events.h"

#include <algorithm>

namespace {

const std::string CurrentNameKey = "current_inventory_name";
constexpr float ScrollSpeed = 500, ShrinkSpeed = 300;  // units per second
constexpr float LeastSlotWidth = 25;

const List<Asset<Sprite>>& PartsOf(const InventoryObjectData& item) {
    static const List<Asset<Sprite>> None;
    if (const auto* multi = dynamic_cast<const DefaultMultiInventoryObjectData*>(&item)) return multi->Icons();
    const auto* complex = dynamic_cast<const DefaultComplexInventoryObjectData*>(&item);
    return complex ? complex->Icons() : None;
}

bool IsSomethingIn(const SceneObject& icon) {
    const auto* complex = icon.Get<ComplexIconController>();
    return complex && complex->InvZone() && complex->InvZone()->DoesContainUndoneActions();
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

bool Inventory::IsWithOthersIn(const std::string& sceneName, const std::string& name) const {
    const SwithCharacterWindow* characters = SwithCharacterWindow::Instance.Get();
    return characters && characters->IsWithOthersIn(sceneName, name);
}

ComplexIconController* Inventory::IsThereAnyComplexInvWithGate() const {
    const auto leadsOn = [](const std::string& scene) {
        return !scene.empty() && scene != SceneTransition::CurrentSceneName() && LocationEvents::IsWorthGoing(scene);
    };
    for (const Ref<SceneObject>& icon : _inventoryList)
        if (auto* complex = icon ? icon->Get<ComplexIconController>() : nullptr;
            complex && leadsOn(complex->GateToScene()))
            return complex;
    return nullptr;
}

// ---- adding

SceneObject* Inventory::AddItemToInventory(const Asset<InventoryObjectData>& itemData, bool isLoadingMode,
                                           bool updatePlus, bool isScrollNeeded) {
    const std::string& name = itemData->FileName();
    if (SceneObject* icon = FindObjectInInventory(name)) return icon;
    SceneObject& icon = CreateIcon(itemData);
    const bool isComplex = itemData->Type() == INVENTORYITEMTYPE::COMPLEX;
    _inventoryList.emplace_back(icon);
    if (isComplex && !isLoadingMode && Zones()) Zones()->CreateNewInvZone(icon.Need<ComplexIconController>());

    SaveInvAddition(name);
    if (!isLoadingMode) SaveOrder();
    Analytics::Report("GetItem", {{"item", name}});

    const int hidden = static_cast<int>(_inventoryList.size()) - _maxVisibleNumberOfSlots;
    if (isLoadingMode) {
        CheckButtonsActivity();
    } else if (hidden > 0 && isScrollNeeded) {
        const int way = hidden - std::exchange(_leftItemIndex, hidden);
        Scrollperformer(-1, way);
    }
    if (Settings::IsOn(BOOLOPTIONS::PLUSITEMS) && updatePlus && !isComplex) SetPlusActive(icon);
    OnAddToInventory(name);
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    return &icon;
}

SceneObject& Inventory::CreateIcon(const Asset<InventoryObjectData>& itemData) {
    const INVENTORYITEMTYPE type = itemData->Type();
    const Ref<SceneObject>& pattern = type == INVENTORYITEMTYPE::COMPLEX ? _complexSlotPrefab
                                      : type == INVENTORYITEMTYPE::MULTI ? _multiSlotPrefab
                                                                         : _slotPrefab;
    SceneObject& slot = Instantiate(*pattern, &Object());
    slot.SetName(itemData->FileName() + "_slot");
    SceneObject& icon = *slot.Children().front();
    icon.SetName(itemData->FileName());
    icon.Need<IconControllerBase>().Init(*itemData);
    for (const Asset<Sprite>& part : PartsOf(*itemData))
        Instantiate(*_complexIconStatePrefab, icon.Children().front()).Need<Image>().SetSprite(part);
    if (type == INVENTORYITEMTYPE::COMPLEX && !PartsOf(*itemData).empty())
        icon.Children().front()->Children().front()->SetActive(true);
    return icon;
}

SceneObject* Inventory::AddAndScaleItem(const Asset<InventoryObjectData>& itemData, bool toAddOnlyPartIfMulti,
                                        bool isLoadingMode, bool isScrollNeeded) {
    SceneObject* icon = AddItemToInventory(itemData, isLoadingMode, true, isScrollNeeded);
    icon->Need<IconControllerBase>().Slot()->SetLocalScale({1, 1, 1});
    auto* multi = icon->Get<MultiIconController>();
    while (multi && multi->Counter() < multi->PartCount()) {
        const int part = multi->Counter();
        icon->Children().front()->Children()[part]->SetActive(true);
        SaveMultiItemState(icon->Name(), part);
        multi->IncrementCounter();
        if (toAddOnlyPartIfMulti) break;
    }
    return icon;
}

void Inventory::AddItemFromCheckpoint(const Asset<InventoryObjectData>& invData, std::function<void()> onComplete) {
    const SceneObject* icon = AddAndScaleItem(invData, true, true, true);
    SaveOrder();
    auto* complex = icon->Get<ComplexIconController>();
    if (complex && !complex->InvZone() && Zones())
        Zones()->CreateNewInvZone(*complex, std::move(onComplete));
    else if (onComplete)
        onComplete();
}

void Inventory::SetPlusActive(const SceneObject& icon) {
    if (Zones() && FindCompleteObjectInInventory(icon.Name())) Zones()->CheckItemToUseAndUpdatePlus(icon.Name());
}

// ---- taking away

void Inventory::DeleteItemFromInventory(const Asset<InventoryObjectData>& itemData) {
    if (SceneObject* icon = FindObjectInInventory(itemData->FileName())) DeleteItemFromInventory(*icon);
}

void Inventory::DeleteItemFromInventory(SceneObject& toDelete, OnDropEvent* drop) {
    const auto place = std::find(_inventoryList.begin(), _inventoryList.end(), &toDelete);
    if (place == _inventoryList.end()) return;
    _inventoryList.erase(place);
    const bool isSomethingInIt = IsSomethingIn(toDelete);
    if (Zones()) Zones()->DeleteInvZone(toDelete.Name());
    StartRoutine(RemoveSlot(toDelete.Need<IconControllerBase>().Slot(), toDelete));
    if (drop)
        Executor::Host(SaveInvDeletionAfter(drop, _currentInventoryName));
    else if (isSomethingInIt)
        Executor::Host(SaveDeletionOnceEmptied(toDelete.Name(), _currentInventoryName));
    else
        SaveInvDeletion(toDelete.Name(), _currentInventoryName);
    CheckButtonsActivity();

    const int left = static_cast<int>(_inventoryList.size()) - _leftItemIndex;
    if (_leftItemIndex > 0 && left < _maxVisibleNumberOfSlots) {
        --_leftItemIndex;
        Scrollperformer(1, 1);
    }
}

void Inventory::EmptyInventory() {
    while (!_inventoryList.empty()) DeleteItemFromInventory(*_inventoryList.back());
}

// The others close up as it gets narrow, but not under the finger of somebody who takes the next one at once.
Routine Inventory::RemoveSlot(Ref<SceneObject> slot, Ref<SceneObject> icon) {
    constexpr float TimeForTheNext = 0.8f;
    slot->Need<CanvasGroup>().SetAlpha(0);
    if (icon->Parent() == slot) co_await Seconds(TimeForTheNext);  // else it is taken out of the player's hand
    LockInventory(true);
    for (auto* rect = slot->Get<UiRect>(); slot && rect->Size().x > LeastSlotWidth; co_await NextFrame())
        rect->SetWidth(rect->Size().x - ShrinkSpeed * Clock::Get().Delta());
    for (const auto& object : {icon, slot})  // which may still be in the player's hand
        if (object) World::Get().Destroy(*object);
    LockInventory(false);
}

void Inventory::DestroySlot(SceneObject& icon) {
    SceneObject* slot = icon.Need<IconControllerBase>().Slot();
    if (icon.Parent() != slot) World::Get().DestroyNow(icon);
    World::Get().DestroyNow(*slot);
}

void Inventory::ReplaceInvItem(const Asset<InventoryObjectData>& invObjectToReplace,
                               const Asset<InventoryObjectData>& invObjectReplacer, int newSiblingIndex) {
    const std::string& formerName = invObjectToReplace->FileName();
    const Ref<SceneObject> former = FindObjectInInventory(formerName);
    if (!former) return Report::Warning(formerName + " not found in inventory for replacement.");
    if (FindObjectInInventory(invObjectReplacer->FileName())) return DeleteItemFromInventory(*former);

    const int position =
        newSiblingIndex < 0 ? former->Need<IconControllerBase>().Slot()->SiblingIndex() : newSiblingIndex;
    if (Zones()) Zones()->DeleteInvZone(formerName);
    SceneObject* icon = AddAndScaleItem(invObjectReplacer, false, false, false);
    std::erase(_inventoryList, icon);
    std::replace(_inventoryList.begin(), _inventoryList.end(), former, Ref<SceneObject>(icon));
    DestroySlot(*former);
    icon->Parent()->SetSiblingIndex(position);
    SaveInvDeletion(formerName, _currentInventoryName);
    SaveOrder();
    CheckButtonsActivity();
}

// ---- as one of the game's systems, which the loader fills

void Inventory::OnCreated() {
    Singleton::OnCreated();
    ICarriedItems::Current = Instance;
}

void Inventory::Initialize() {
    _distanceBetweenIcons = UiRect::BoxOf(*_slotPrefab).Size().x + Object().Need<HorizontalLayout>().Spacing();
    _canvasesWithLockableInput = {Object().Get<CanvasGroup>(), RightButton()->Get<CanvasGroup>(),
                                  LeftButton()->Get<CanvasGroup>()};
    _contentStartLocalPosition = Object().LocalPosition();
    _isInitialized = true;
}

void Inventory::Load() {
    if (!SaverAdapter::HasKey(CurrentNameKey)) {
        SaverAdapter::SetString(CurrentNameKey, "");
        SaverAdapter::Save();
    }
    _currentInventoryName = SaverAdapter::GetString(CurrentNameKey);
    CheckButtonsActivity();
    _isLoaded = true;
}

void Inventory::Unload() {
    ForceClearInventory();
    _leaving.clear();
    _currentInventoryName.clear();
    _isLoaded = false;
}

void Inventory::ChangeCurrentInventoryName(const std::string& newInventoryName) {
    OnInventoryChange(_currentInventoryName, newInventoryName);
    if (newInventoryName == _currentInventoryName) return;
    _currentInventoryName = newInventoryName;
    SaverAdapter::SetString(CurrentNameKey, newInventoryName);
    SaverAdapter::Save();
    ForceClearInventory();
    if (Zones()) Zones()->DeleteAllZones();
    InventorySaveSystem::InventoryLoader::Instance->LoadInventory(newInventoryName, false);
}

void Inventory::ForceClearInventory() {
    StopAllRoutines();
    for (const Ref<SceneObject>& icon : std::exchange(_inventoryList, {}))
        if (icon) DestroySlot(*icon);
    for (SceneObject* leaving : std::vector(Object().Children())) World::Get().DestroyNow(*leaving);
    _allItemNames.clear();
    _storedItemsMask.clear();
    _leftItemIndex = 0;
    _isScrolling = false;
    Object().SetLocalPosition(_contentStartLocalPosition);
    CheckButtonsActivity();
    LockInventory(false);
}

// ---- the bar

SceneObject* Inventory::LeftButton() const { return _leftButton ? &_leftButton->Object() : nullptr; }
SceneObject* Inventory::RightButton() const { return _rightButton ? &_rightButton->Object() : nullptr; }

void Inventory::ScrollController(int direction) {
    _leftItemIndex -= direction;
    Scrollperformer(direction, 1);
}

void Inventory::ScrollToStart() {
    if (const int way = std::exchange(_leftItemIndex, 0)) Scrollperformer(1, way);
}

void Inventory::ScrollForHint(const SceneObject& obj, const std::function<void()>& callBack) {
    const auto inRow = [](const SceneObject& icon) { return icon.Need<IconControllerBase>().Slot()->SiblingIndex(); };
    const auto liesBefore = [&](const Ref<SceneObject>& icon) { return icon && inRow(*icon) < inRow(obj); };
    const int place = static_cast<int>(std::ranges::count_if(_inventoryList, liesBefore));
    const int wanted = std::clamp(_leftItemIndex, place - _maxVisibleNumberOfSlots + 1, place);
    const int way = wanted - std::exchange(_leftItemIndex, wanted);
    if (way != 0)
        Scrollperformer(way < 0 ? 1 : -1, std::abs(way), callBack);
    else if (callBack)
        callBack();
}

void Inventory::Scrollperformer(int direction, int count, const std::function<void()>& callBack) {
    LockInventory(true);
    StartRoutine(Scroll(direction, count, callBack));
}

Routine Inventory::Scroll(int direction, int count, std::function<void()> callBack) {
    while (_isScrolling) co_await NextFrame();
    _isScrolling = true;
    CheckButtonsActivity();
    const Vec2 start = Object().LocalPosition();
    const Vec2 target = start + Vec2{_distanceBetweenIcons * static_cast<float>(direction * count), 0};
    for (Vec2 place = start; std::abs(place.x - target.x) > 1; co_await NextFrame()) {
        place = Helpers::MoveTowards(place, target, ScrollSpeed * Clock::Get().Delta());
        Object().SetLocalPosition(place);
    }
    Object().SetLocalPosition(target);
    LockInventory(false);
    _isScrolling = false;
    if (callBack) callBack();
}

void Inventory::CheckButtonsActivity() {
    const int count = static_cast<int>(_inventoryList.size());
    _leftButton->SetInteractable(_leftItemIndex > 0);
    _rightButton->SetInteractable(_maxVisibleNumberOfSlots < count - _leftItemIndex);
}

// A plain switch: whatever ends first sets it free.
void Inventory::LockInventory(bool state) {
    for (const Ref<CanvasGroup>& group : _canvasesWithLockableInput) group->SetBlocksRaycasts(!state);
}

REGISTER_COMPONENT(Inventory);
