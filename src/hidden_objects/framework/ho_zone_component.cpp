#include "hidden_objects/framework/ho_zone_component.h"

#include "engine/base/report.h"
#include "hidden_objects/framework/ho_notes.h"
#include "scenes/gate_controllers.h"
#include "scenes/zz_controller.h"

#include <algorithm>

void HOZoneComponent::Init() {
    if (const auto* gate = Object().Get<GateToZzController>())
        _bigZone = gate->ZoomZone() ? &gate->ZoomZone()->Object() : nullptr;
    else if (const auto* note = Object().Get<HOSmallNoteController>())
        _bigZone = note->BigNote();
    if (!_bigZone) return Report::Warning(Object().Path() + " opens nothing that things could lie in");

    _children.clear();
    for (HOZoneComponent* child : _bigZone->GetAllInChildren<HOZoneComponent>(Search::WithInactive)) {
        if (child == this) continue;
        child->_parent = this;
        _children.emplace_back(child);
    }
}

bool HOZoneComponent::IsGameObjectsInThisZone(const SceneObjects& gameObjects) const {
    return std::all_of(gameObjects.begin(), gameObjects.end(),
                       [&](const auto& object) { return object && _bigZone && object->IsWithin(*_bigZone); });
}

// However deep: a note may lie on a note that lies on a third one, and that may lead back.
bool HOZoneComponent::IsGameObjectsInThisZoneAndChildZones(const SceneObjects& gameObjects) const {
    std::vector<const HOZoneComponent*> zones{this};
    for (std::size_t i = 0; i < zones.size(); ++i) {
        if (zones[i]->IsGameObjectsInThisZone(gameObjects)) return true;
        for (const auto& child : zones[i]->_children)
            if (child && std::ranges::find(zones, child.Get()) == zones.end()) zones.push_back(child.Get());
    }
    return false;
}
