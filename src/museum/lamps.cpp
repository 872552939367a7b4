#include "museum/lamps.h"

#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "engine/content/scenes.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/map/map_location.h"
#include "scenes/map/map_manager.h"

#include <algorithm>

namespace {

std::vector<std::string> PlacesOnPlan() {
    const MapManager* map = MapManager::Instance.Get();
    if (!map || map->CurrentLevelIndex() == -1) return {};
    return map->GetLocationsNameByLevel(map->CurrentLevelIndex());
}

// Known from the first visit on.
std::vector<std::string> ThingsIn(const std::string& room) {
    std::vector<std::string> events = SavedLists::Texts(room + "_events");
    std::erase_if(events, [](const std::string& event) {
        return !event.starts_with("gmg_") && !event.starts_with("gho_") && !event.starts_with("mho_");
    });
    return events;
}

}  // namespace

std::vector<std::string> Lamps::Rooms() {
    std::vector<std::string> rooms = PlacesOnPlan();
    std::erase_if(rooms, [](const std::string& room) {
        const bool isPartOfTheHouse = room.starts_with("rm_museum");  // hall, back stairs, bedroom
        return isPartOfTheHouse || !Scenes::Exists(room);
    });
    return rooms;
}

int Lamps::BurningIn(const std::string& room) {
    const std::vector<std::string> things = ThingsIn(room);
    return static_cast<int>(std::count_if(
        things.begin(), things.end(), [&](const std::string& thing) { return PlayerInfo::IsEventDone(room, thing); }));
}

bool Lamps::AllBurnIn(const std::string& room) { return BurningIn(room) == static_cast<int>(ThingsIn(room).size()); }

int Lamps::Burning() {
    int burning = 0;
    for (const std::string& room : Rooms()) burning += BurningIn(room);
    return burning;
}

bool Lamps::HasLight(const std::string& room) {
    const int things = static_cast<int>(ThingsIn(room).size());
    return things > 0 && BurningIn(room) >= std::min(things, FOR_A_LIGHT);
}

bool Lamps::IsOpen(const std::string& place) {
    if (!Scenes::Exists(place)) return false;
    if (place == "rm_museum_bedroom") {
        const std::vector<std::string> rooms = Rooms();
        return !rooms.empty() && std::all_of(rooms.begin(), rooms.end(), HasLight);
    }
    const MapLocation* location = MapManager::Instance ? MapManager::Instance->GetMapLocation(place) : nullptr;
    const auto* room = location ? location->Object().Get<RoomOnPlan>() : nullptr;
    return !room || Burning() >= room->Lamps();
}

void Lamps::OpenRooms() {
    for (const std::string& place : PlacesOnPlan())
        if (IsOpen(place)) MapManager::Instance->OnOpenLocationByScenario(place);
}

REGISTER_COMPONENT(RoomOnPlan);
