#include "inventory/item_events.h"

#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"

void InvItemReplacer::ReplaceInvItem() {
    if (!_invObjectToReplace || !_invObjectReplacer)
        return Report::Warning(Object().Path() + ": InvItemReplacer: provide both items");
    if (Inventory::Instance) Inventory::Instance->ReplaceInvItem(_invObjectToReplace, _invObjectReplacer, -1);
}

// A use that is still going on has not been counted yet.
static int UsesLeft(const InventoryObjectData& item) {
    const std::string key = item.FileName() + "_usecounter";
    if (!Inventory::Instance->IsLeaving(item.FileName())) return SaverAdapter::GetInt(key);
    const auto* simple = dynamic_cast<const DefaultInventoryObjectData*>(&item);
    const auto* multi = dynamic_cast<const DefaultMultiInventoryObjectData*>(&item);
    return SaverAdapter::GetInt(key, simple ? simple->NumberOfUses() : multi->NumberOfUses()) - 1;
}

void ReusableInvItemReturner::CheckNumberOfUsesAndReturnToInventory(Asset<InventoryObjectData> item) {
    if (!item || item->Type() == INVENTORYITEMTYPE::COMPLEX || !Inventory::Instance ||
        Inventory::Instance->FindObjectInInventory(item->FileName()))
        return Report::Warning(Object().Path() +
                               ": ReusableInvItemReturner: item is either null, or a complex inv, or already in "
                               "inventory!");
    if (UsesLeft(*item) < 1) return;

    const auto* multi = dynamic_cast<const DefaultMultiInventoryObjectData*>(item.get());
    StepList steps(multi ? multi->Icons().size() : 1);
    for (std::size_t part = 0; part < steps.size(); ++part) {
        steps[part].Steptype = multi ? STEPTYPE::ADDMULTITOINVENTORY : STEPTYPE::ADDTOINVENTORY;
        steps[part].Obj = Object();
        steps[part].InvObj = item;
        steps[part].Int = static_cast<int>(part);
    }
    Executor::Execute(steps);
}

REGISTER_COMPONENT(InvItemReplacer);
REGISTER_COMPONENT(ReusableInvItemReturner);
