#include "scenes/map/map_level.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/location_controller.h"
#include "scenes/location_events.h"

MapLocation* MapLevel::FindLocation(const std::string& locationName) const {
    for (const auto& location : _locations)
        if (location && location->SceneID() == locationName) return location.Get();
    return nullptr;
}

void MapLevel::Initialize() {
    std::erase(_locations, nullptr);
    for (const auto& location : _locations) {
        if (CustomLegendPlayerSprite) location->SetPlayerImage(CustomLegendPlayerSprite);
        location->OnClick.Add(this, &MapLevel::TellClick);
    }
    Object().SetActive(false);  // or it would shine through the one that is shown first
}

void MapLevel::Load(int levelIndex) {
    for (int i = 0; i < std::ssize(_locations); ++i) _locations[i]->Load(levelIndex, i);
}

void MapLevel::ShowLevel() {
    if (_back) _back->SetActive(true);
    for (const auto& location : _locations) location->UpdateIconsVisibility();
}

void MapLevel::HideLevel() {
    if (_back) _back->SetActive(false);
}

void MapLevel::SetCurrentLocation(const std::string& locationName) {
    for (const auto& location : _locations) {
        const bool isHere = location->SceneID() == locationName;
        location->SetPlayerImageActive(isHere);
        if (isHere) location->ResetAlpha();
    }
}

// ---- what there is to do

void MapLevel::UpdateLocationsCompletionStatus() {
    for (const auto& location : _locations) {
        if (location->IsStatusActive(LocationStatus::Unexplored)) continue;
        const bool isCompleted = LocationEvents::GetActiveEvents(location->SceneID()).empty();
        location->SetSymbolActive(LocationStatus::Completed, isCompleted);
        location->SetSymbolActive(LocationStatus::Uncompleted,
                                  !isCompleted && LocationEvents::HasUncompletedStatus(location->SceneID()));
    }
}

void MapLevel::UpdateLocationsCollectiblesStatus() {
    for (const auto& location : _locations) {
        if (location->IsStatusActive(LocationStatus::Unexplored)) continue;
        const auto& present = LocationController::Current;
        const bool isHere = present && present->AreaName() == location->SceneID();
        location->SetSymbolActive(
            LocationStatus::Collectibles,
            isHere ? present->HasCollectibles() : LocationController::HasActiveCollectibles(location->SceneID()));
    }
}

void MapLevel::HideGameModeStatuses() {
    for (const auto& location : _locations) location->HideGameModeStatuses();
}

bool MapLevel::HasCompletedStatus(const std::string& locationName) const {
    const MapLocation* location = FindLocation(locationName);
    return location && location->IsStatusActive(LocationStatus::Completed);
}

bool MapLevel::HasUncompletedStatus(const std::string& locationName) const {
    const MapLocation* location = FindLocation(locationName);
    return location && location->IsStatusActive(LocationStatus::Uncompleted);
}

REGISTER_COMPONENT(MapLevel);
