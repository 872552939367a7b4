#include "inventory/complex_icon_controller.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "interface/dialogue_events.h"
#include "inventory/inventory.h"
#include "scenes/notes/big_universal_note_controller.h"

void ComplexIconController::Init(const InventoryObjectData& item) {
    _icons = dynamic_cast<const DefaultComplexInventoryObjectData&>(item).Icons();
}

void ComplexIconController::OnEnabled() {
    if (_invZone) _invZone->UpdatePlusActivity();
}

void ComplexIconController::OnPointerDown(const PointerEvent& event) {
    if (!_invZone) return;
    IconControllerBase::OnPointerDown(event);
    if (DialogueEvents::IsDialogueActive()) return;
    if (IsItCurrentlyGate())
        SceneTransition::SwitchToScene(_gateToScene);
    else if (!_invZone->IsTransitioning())
        OpenCloseUp();
}

// Another one that is open closes first and opens this one in its place.
void ComplexIconController::OpenCloseUp() {
    if (_invZone->Object().IsActive()) return _invZone->CloseZone();
    PlayerInfo& player = *PlayerInfo::Instance;
    if (player.ActiveNote) player.ActiveNote->CloseNote();
    const Ref<ZoneControllerBase> other = player.ActiveZone();
    player.SetActiveZone(_invZone);
    _invZone->Object().SetActive(true);
    if (other)
        other->CloseZone();
    else
        _invZone->OpenZone();
}

// A way that is closed again may have been the last thing that the item was good for.
void ComplexIconController::TransformIntoGate(bool toGate, const std::string& sceneName) {
    if (!_invZone) return;
    _gateToScene = toGate ? sceneName : "";
    _invZone->SetIsItCurrentlyGate(toGate);
    _invZone->UpdatePlusActivity();
    if (!toGate && _invZone->ActionsInZone().empty()) Inventory::Instance->DeleteItemFromInventory(Object());
}

REGISTER_COMPONENT(ComplexIconController);
