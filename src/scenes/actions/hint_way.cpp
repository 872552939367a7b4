#include "scenes/actions/hint_way.h"

#include "engine/objects/scene_object.h"
#include "scenes/carried_items.h"
#include "scenes/zz_controller.h"

HintWay::HintWay(const SceneObject& event) : _zone(event.GetInParents<ZoneControllerBase>(Search::WithInactive)) {}

bool HintWay::IsOpen(Item item) const {
    if (auto* nested = dynamic_cast<NestedZoneController*>(_zone)) return nested->IsZoneAvailable();
    if (auto* zoom = dynamic_cast<ZZController*>(_zone)) return zoom->Gate() && zoom->Gate()->IsActiveInHierarchy();
    return !_zone || FindItem(_zone->Object().Name(), item);
}

std::vector<SceneObject*> HintWay::NextThing(Item item) const {
    SceneObject* next = nullptr;
    if (auto* nested = dynamic_cast<NestedZoneController*>(_zone))
        next = nested->GetTheNearestAvailableGate();
    else if (auto* zoom = dynamic_cast<ZZController*>(_zone))
        next = zoom->Gate();
    else if (_zone)
        next = FindItem(_zone->Object().Name(), item);
    if (!next) return {};
    return {next};
}

SceneObject* HintWay::FindItem(const std::string& name, Item item) {
    const ICarriedItems* items = ICarriedItems::Current.Get();
    if (!items) return nullptr;
    return item == Item::Complete ? items->FindCompleteObjectInInventory(name) : items->FindObjectInInventory(name);
}
