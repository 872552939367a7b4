#include "inventory/inventory_item_highlighter.h"

#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "interface/dialogue_events.h"
#include "inventory/icon_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/on_drop_event.h"

void InventoryItemHighlighter::OnEnabled() {
    const auto* drop = Object().Get<OnDropEvent>();
    if (!drop || !drop->InvObj())
        return Report::Warning("You are trying to highlight null inv item. Check reference on " + Object().Name() +
                               " object");
    Inventory::OnAddToInventory.Add(this, &InventoryItemHighlighter::OnAddToInventory);
    PlayerInfo::OnActiveZoneChanged.Add(this, &InventoryItemHighlighter::Update);
    DialogueEvents::OnDialogueStart.Add(this, &InventoryItemHighlighter::Update);
    DialogueEvents::OnDialogueFinish.Add(this, &InventoryItemHighlighter::Update);
    Update();
}

void InventoryItemHighlighter::OnDisabled() {
    Inventory::OnAddToInventory.Remove(this, &InventoryItemHighlighter::OnAddToInventory);
    PlayerInfo::OnActiveZoneChanged.Remove(this, &InventoryItemHighlighter::Update);
    DialogueEvents::OnDialogueStart.Remove(this, &InventoryItemHighlighter::Update);
    DialogueEvents::OnDialogueFinish.Remove(this, &InventoryItemHighlighter::Update);
    Highlight(nullptr);
}

void InventoryItemHighlighter::Update() { Highlight(CanBeUsedNow() ? Icon() : nullptr); }

bool InventoryItemHighlighter::CanBeUsedNow() const {
    if (PlayerInfo::IsEventDone(Object())) return false;
    if (Object().Need<OnDropEvent>().IsInZoneOrDialogue()) return true;
    const bool isTalking = DialogueEvents::IsDialogueActive();
    return !isTalking && !PlayerInfo::Instance->ActiveZone();
}

IconController* InventoryItemHighlighter::Icon() const {
    if (!Inventory::Instance) return nullptr;
    const std::string& item = Object().Need<OnDropEvent>().InvObj()->FileName();
    const SceneObject* icon = Inventory::Instance->FindCompleteObjectInInventory(item);
    return icon ? icon->Get<IconController>() : nullptr;
}

void InventoryItemHighlighter::Highlight(IconController* icon) {
    if (icon == _highlighted.Get()) return;
    if (_highlighted) _highlighted->HighlightItem(false, Object());
    _highlighted = icon;
    if (icon) icon->HighlightItem(true, Object());
}

REGISTER_COMPONENT(InventoryItemHighlighter);
