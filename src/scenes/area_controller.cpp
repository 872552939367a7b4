#include "scenes/area_controller.h"

#include "core/player_info.h"
#include "core/scene_kind.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "interface/interface_controller.h"
#include "scenes/actions/action_list.h"
#include "scenes/notes/small_universal_note_controller.h"

void AreaController::LoadArea() {
    _isLoading = true;
    LoadAreaSpecific([this] { OnLoadComplete(); });
}

void AreaController::LoadEvents(const Objects& loadingEvents, const std::string& areaName) {
    for (const auto& event : loadingEvents) {
        if (!event || !PlayerInfo::IsEventDone(areaName, event->Name())) continue;
        const auto parts = event->GetAll<ISelfLoadingEvent>();
        if (parts.empty()) Report::Warning("Load " + event->Name() + ": doesn't implement ISelfLoadingInterface");
        for (ISelfLoadingEvent* part : parts) part->Load();
    }
    _isLoading = false;
}

void AreaController::OnLoadComplete() {
    _isLoading = false;
    if (!SceneKind::IsRoom(_areaName)) return;
    if (MayShowInventory())
        ShowInventory();
    else
        OnBarFree.Add(this, &AreaController::ShowInventory);
}

bool AreaController::MayShowInventory() {
    bool isTaken = false;
    IsBarTaken(isTaken);
    return !isTaken;
}

void AreaController::ShowInventory() {
    OnBarFree.Remove(this, &AreaController::ShowInventory);
    if (MayShowInventory()) InterfaceController::ShowPanelRequest("inventoryPanel");
}

// ---- notes

bool AreaController::ShouldNoteBeRemovedFromAreaEvents(const SceneObject& note) {
    const auto* small = note.Get<SmallUniversalNoteController>();
    return !small || !small->MustBeAddedToLocationController();
}

bool AreaController::ShouldNoteBeRemovedFromAreaEvents(const IHintable* note) {
    const auto* small = dynamic_cast<const SmallUniversalNoteController*>(note);
    return small && !small->MustBeAddedToLocationController();
}
