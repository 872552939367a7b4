#include "museum/lamps.h"

#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "engine/content/scenes.h"
#include "scenes/map/map_manager.h"

#include <algorithm>

std::vector<std::string> Lamps::Rooms() {
    const MapManager* map = MapManager::Instance.Get();
    if (!map || map->CurrentLevelIndex() == -1) return {};
    std::vector<std::string> rooms = map->GetLocationsNameByLevel(map->CurrentLevelIndex());
    std::erase_if(rooms, [](const std::string& room) {
        const bool isPartOfTheHouse = room.starts_with("rm_museum");  // hall, landings, bedroom
        return isPartOfTheHouse || !Scenes::Exists(room);
    });
    return rooms;
}

int Lamps::BurningIn(const std::string& room) {
    const std::vector<std::string> events = SavedLists::Texts(room + "_events");
    return static_cast<int>(std::count_if(events.begin(), events.end(), [&](const std::string& event) {
        return event.starts_with("gmg_") && PlayerInfo::IsEventDone(room, event);
    }));
}

int Lamps::Burning() {
    int burning = 0;
    for (const std::string& room : Rooms()) burning += BurningIn(room);
    return burning;
}
