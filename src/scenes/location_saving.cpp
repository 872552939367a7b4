#include "core/bits.h"
#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/json.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/awaited_events.h"
#include "scenes/finds.h"
#include "scenes/location_controller.h"

#include <algorithm>

// What is written down of a location, so that the map and the hints know of it while the player is elsewhere.

// ---- on arrival: which events there are

// An event's place in the list is its bit in the saves.
void LocationController::SaveEventList() {
    if (!SaverAdapter::HasKey(_areaName + "_firstVisit")) SaverAdapter::SetBool(_areaName + "_firstVisit", true);
    std::vector<std::string> names;
    for (const auto& object : GetAllActiveObjects()) names.push_back(object->Name());
    if (!SavedLists::Add(_areaName + "_events", names)) return;
    SaveDependencies();
    SaverAdapter::Save();
}

// Something that happens by itself as soon as several items have been used: none of those uses can be
// finished without the others.
void LocationController::SaveDependencies() const {
    Json::List uses, sizes;
    for (const auto& object : GetAllActiveObjects()) {
        const auto* event = object->Get<OnEnableEvent>();
        if (!event) continue;
        int count = 0;
        for (const ActionStep& step : event->ActionSteps()) {
            if (!step.IsLogicStep()) break;
            if (step.Location() != _areaName || !step.String1.starts_with("use_")) continue;
            uses.emplace_back(step.String1);
            ++count;
        }
        if (count > 0) sizes.emplace_back(count);
    }
    SaverAdapter::CommonPlayerSetString(_areaName + "_dependencies", Json(uses).ToText());
    SaverAdapter::CommonPlayerSetString(_areaName + "_dependenciesSize", Json(sizes).ToText());
}

// ---- whenever the player leaves: what is still to do

void LocationController::SaveActiveEvents() {
    if (!PlayerInfo::IsStory()) return;
    if (SaverAdapter::CommonPlayerHasKey(_areaName + "_events")) {
        const std::vector<std::string> names = SavedLists::Texts(_areaName + "_events");
        std::vector<int> masks(names.size() / 32 + 2);
        for (const auto& object : GetAllActiveObjects()) {
            if (!object || !IsActionActive(*object)) continue;
            const auto i = std::find(names.begin(), names.end(), object->Name()) - names.begin();
            masks[i / 32] = BitOperations::Add(masks[i / 32], Bits::GetBit(static_cast<int>(i % 32)));
        }
        for (std::size_t k = 0; k < masks.size(); ++k) {
            const std::string key = _areaName + "_active_" + std::to_string(k);
            if (masks[k] != 0)
                SaverAdapter::SetInt(key, masks[k]);
            else if (SaverAdapter::HasKey(key))
                SaverAdapter::DeleteKey(key);
        }
        AwaitedEvents::Save(_areaName, GetAllActiveObjects());
    } else {
        Report::Warning("Save system does not contain any events in " + _areaName + " location.");
    }
    SaverAdapter::Save();
}

void LocationController::SaveActiveCollectibles() {
    SaverAdapter::CommonPlayerSetInt(Object().GetScene().Name() + "_collectibles", HasCollectibles() ? 1 : 0);
    SaverAdapter::Save();
}

// The lists of finds know best: when an older version wrote it down, there was less to find. A place that they don't
// name has only that.
bool LocationController::HasActiveCollectibles(const std::string& locationName) {
    const FoundList bottles("Collectibles"), pieces("SecretRoom");
    if (bottles.FirstIn(locationName) < 0 && pieces.FirstIn(locationName) < 0)
        return SaverAdapter::CommonPlayerGetInt(locationName + "_collectibles") == 1;
    return bottles.HasAnyLeftIn(locationName) || pieces.HasAnyLeftIn(locationName);
}
