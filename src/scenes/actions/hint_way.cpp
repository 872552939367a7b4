#include "scenes/actions/hint_way.h"

#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "scenes/carried_items.h"
#include "scenes/notes/small_universal_note_controller.h"
#include "scenes/zz_controller.h"

// Which paper it opens from, that one tells as it appears; in a close-up that has never been open, none has yet.
static void FindSmallNoteOf(const BigUniversalNoteController& sheet) {
    if (sheet.SmallNote()) return;
    for (auto* small : World::Get().FindAll<SmallUniversalNoteController>(Search::WithInactive))
        if (small->BigNote() == &sheet) small->Load();
}

HintWay::HintWay(const SceneObject& event)
    : _zone(event.GetInParents<ZoneControllerBase>(Search::WithInactive)),
      _closedNote(event.GetInParents<BigUniversalNoteController>(Search::WithInactive)) {
    if (_closedNote && _closedNote->Object().IsActive()) _closedNote = nullptr;
    if (_closedNote) FindSmallNoteOf(*_closedNote);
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

std::vector<std::string> HintWay::ItemsFor(const std::string& use) {
    std::vector<std::string> items;
    const auto begin = use.find('_') + 1;
    for (auto end = begin; end != use.npos;) {
        end = use.find('_', end + 1);
        items.push_back("inv_" + use.substr(begin, end - begin));
    }
    return items;
}
