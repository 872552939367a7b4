#include "scenes/actions/hint_way.h"

#include "engine/objects/scene_object.h"
#include "scenes/carried_items.h"
#include "scenes/notes/small_universal_note_controller.h"
#include "scenes/zz_controller.h"

HintWay::HintWay(const SceneObject& event)
    : _zone(event.GetInParents<ZoneControllerBase>(Search::WithInactive)),
      _closedNote(event.GetInParents<BigUniversalNoteController>(Search::WithInactive)) {
    if (_closedNote && _closedNote->Object().IsActive()) _closedNote = nullptr;
}

bool HintWay::IsInside() const { return !_zone || _zone->Object().IsActiveInHierarchy(); }

bool HintWay::IsOpen(Item item) const {
    if (_closedNote && !(_closedNote->SmallNote() && _closedNote->SmallNote()->Object().IsActive())) return false;
    if (auto* nested = dynamic_cast<NestedZoneController*>(_zone)) return nested->IsZoneAvailable();
    if (auto* zoom = dynamic_cast<ZZController*>(_zone)) return zoom->Gate() && zoom->Gate()->IsActiveInHierarchy();
    return !_zone || FindItem(_zone->Object().Name(), item);
}

std::vector<SceneObject*> HintWay::NextThing(Item item) const {
    SceneObject* next = nullptr;
    if (_closedNote && IsInside())
        next = _closedNote->SmallNote() ? &_closedNote->SmallNote()->Object() : nullptr;
    else if (auto* nested = dynamic_cast<NestedZoneController*>(_zone))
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
