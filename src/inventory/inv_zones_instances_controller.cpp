#include "inventory/inv_zones_instances_controller.h"

#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "core/settings.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"

#include <algorithm>

namespace {

using Objects = AreaController::Objects;

void Append(Objects& all, const Objects& more) { all.insert(all.end(), more.begin(), more.end()); }

Objects ActionsOf(const InvZoneController& zone) {
    Objects actions = zone.ActionsInZone();
    std::erase_if(actions, [](const auto& object) {
        return !object || (object->Tag() == "Note" && AreaController::ShouldNoteBeRemovedFromAreaEvents(*object));
    });
    return actions;
}

// The places in this list are what the save refers to.
void SaveInvZoneEventList(const InvZoneController& zone) {
    Objects events = ActionsOf(zone);
    Append(events, zone.ExtraZoneEvents());
    std::vector<std::string> names;
    for (const auto& event : events)
        if (event) names.push_back(event->Name());
    if (SavedLists::Add(zone.Object().Name() + "_events", names)) SaverAdapter::Save();
}

}  // namespace

// ---- coming and going

void InvZonesInstancesController::CreateNewInvZone(ComplexIconController& icon, std::function<void()> onComplete) {
    StartRoutine(CreateWhenRead(Ref<ComplexIconController>(icon), std::move(onComplete)));
}

// It is large, and the player doesn't wait for it: the icon doesn't open yet. Meanwhile the item may have gone.
Routine InvZonesInstancesController::CreateWhenRead(Ref<ComplexIconController> icon, std::function<void()> onComplete) {
    const std::string name = icon->Object().Name();
    co_await Prefabs::Get().Prepare("inv_zones/" + name);
    if (icon && Inventory::Instance->FindObjectInInventory(name) == &icon->Object()) Create(*icon);
    if (onComplete) onComplete();
}

void InvZonesInstancesController::Create(ComplexIconController& icon) {
    const std::string& name = icon.Object().Name();
    const SceneObject* pattern = Prefabs::Get().Find("inv_zones/" + name);
    if (!pattern) return;
    SceneObject& object = Instantiate(*pattern, &Object());
    object.SetName(name);
    auto* zone = object.Get<InvZoneController>();
    if (!zone) return Report::Warning("InvZoneController of inv_zones/" + name + " is null");

    icon.SetInvZone(zone);
    _invZones.push_back(zone);
    zone->SetFaderAndCloseButton(*_fader, *_closeButton);
    SaveInvZoneEventList(*zone);
    LoadEvents(ActionsOf(*zone), name);
    zone->Init();
    zone->GetInvAnimatorAndCheckGate(icon);
    zone->UpdatePlusActivity();
    object.SetActive(false);
}

void InvZonesInstancesController::DeleteInvZone(const std::string& itemName) {
    const auto found = std::find_if(_invZones.begin(), _invZones.end(),
                                    [&](const auto& zone) { return zone && zone->Object().Name() == itemName; });
    if (found == _invZones.end()) return;
    const Ref<InvZoneController> zone = *found;
    _invZones.erase(found);
    _leavingZones.push_back(zone);
    if (zone->Object().IsActive()) zone->CloseZone();
    StartRoutine(DestroyWhenEmptied(zone));
}

// The list that has deleted the item may still give what lies in it.
Routine InvZonesInstancesController::DestroyWhenEmptied(Ref<InvZoneController> zone) {
    const auto isEmptied = [&] {
        return !zone || (!zone->Object().IsActive() && !Executor::Instance->IsExecuteInProgress());
    };
    co_await Until(isEmptied);
    std::erase(_leavingZones, zone);
    if (zone) World::Get().Destroy(zone->Object());
}

void InvZonesInstancesController::DeleteAllZones() {
    for (auto* zones : {&_invZones, &_leavingZones})
        for (const auto& zone : std::exchange(*zones, {})) {
            if (!zone) continue;
            if (zone->Object().IsActive()) zone->InstantClose();  // with the shade and the cross that all of them share
            World::Get().DestroyNow(zone->Object());
        }
}

// ---- what there is to do

List<Ref<IHintable>> InvZonesInstancesController::GetIHintables() const {
    std::vector<Ref<IHintable>> all;
    for (const auto& zone : _invZones)
        for (const auto& hintable : zone->Hintables())
            if (!ShouldNoteBeRemovedFromAreaEvents(hintable.Get())) all.push_back(hintable);
    return all;
}

Objects InvZonesInstancesController::GetAllActiveObjects() const {
    Objects all;
    for (const auto& zone : _invZones) {
        Append(all, zone->ExtraZoneEvents());
        Append(all, ActionsOf(*zone));
    }
    return all;
}

Objects InvZonesInstancesController::GetAllMmgs() const {
    Objects all;
    for (const auto& zone : _invZones)
        for (const auto& event : zone->ExtraZoneEvents())
            if (event && event->Tag() == "mmg") all.push_back(event);
    return all;
}

void InvZonesInstancesController::CheckItemToUseAndUpdatePlus(const std::string& invItemName) {
    for (const auto& zone : _invZones) zone->CheckItemToUseAndUpdatePlus(invItemName);
}

void InvZonesInstancesController::OnPlusSettingsChanged() {
    const bool isOn = Settings::IsOn(BOOLOPTIONS::PLUSITEMS);
    if (std::exchange(_isPlusSettingOn, isOn) == isOn) return;
    for (const auto& zone : _invZones) zone->UpdatePlusActivity();
}

// ---- as one of the game's systems

void InvZonesInstancesController::Initialize() {
    Instance = this;
    _areaName = Object().Name();
    _isInitialized = true;
}

void InvZonesInstancesController::Load() {
    _isPlusSettingOn = Settings::IsOn(BOOLOPTIONS::PLUSITEMS);
    Settings::Instance->OnGameModeSettingsChanged.Add(this, &InvZonesInstancesController::OnPlusSettingsChanged);
    LoadArea();
    _isLoaded = true;
}

void InvZonesInstancesController::LoadAreaSpecific(std::function<void()> onComplete) {
    for (const auto& item : Inventory::Instance->InventoryList())
        if (auto* icon = item->Get<ComplexIconController>()) CreateNewInvZone(*icon);
    onComplete();
}

void InvZonesInstancesController::Unload() {
    DeleteAllZones();
    Settings::Instance->OnGameModeSettingsChanged.Remove(this, &InvZonesInstancesController::OnPlusSettingsChanged);
    _isLoaded = false;
}

REGISTER_COMPONENT(InvZonesInstancesController);
