#include "scenes/actions/bound_event_steps.h"

#include "core/saving/saver_adapter.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "interface/inventory.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/location_controller.h"

void BbtRandomPlayer::PlayRandomBbt() {
    if (_bbtKeys.empty()) return;
    InterfaceController::ShowBbtRequest(_bbtKeys[Random::Get().Range(0, static_cast<int>(_bbtKeys.size()))]);
}

void HideBbtBoundEventStep::HideActiveBbt() { InterfaceController::HideBbt(); }

void InvComplexLocationEventLoader::EnableLocationEvent(const std::string& eventName) {
    if (!LocationController::Current) return;
    for (const auto& event : LocationController::Current->GetActiveEvents()) {
        if (!event || event->Name() != eventName) continue;
        if (auto* trigger = event->Get<OnEnableEvent>()) trigger->HandleEnabled();
        return;
    }
}

void InvItemReplacer::ReplaceInvItem() {
    if (!_invObjectToReplace || !_invObjectReplacer)
        return Report::Warning(Object().Path() + ": InvItemReplacer: provide both items");
    if (Inventory::Instance) Inventory::Instance->ReplaceInvItem(_invObjectToReplace, _invObjectReplacer, -1);
}

void PointerDownImitationBoundEventStep::ImitatePointerDownOnObject(SceneObject* object) {
    if (object) Pointer::Get().Send(*object, &IPointerDown::OnPointerDown);
}

void ReusableInvItemReturner::CheckNumberOfUsesAndReturnToInventory(Asset<InventoryObjectData> item) {
    if (!item || item->Type() == INVENTORYITEMTYPE::COMPLEX || !Inventory::Instance ||
        Inventory::Instance->IsItemInInventorySave(item->FileName()))
        return Report::Warning(Object().Path() +
                               ": ReusableInvItemReturner: item is either null, or a complex inv, or already in "
                               "inventory!");
    if (SaverAdapter::GetInt(item->FileName() + "_usecounter") < 1) return;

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

REGISTER_COMPONENT(BbtRandomPlayer);
REGISTER_COMPONENT(HideBbtBoundEventStep);
REGISTER_COMPONENT(InvComplexLocationEventLoader);
REGISTER_COMPONENT(InvItemReplacer);
REGISTER_COMPONENT(PointerDownImitationBoundEventStep);
REGISTER_COMPONENT(ReusableInvItemReturner);
