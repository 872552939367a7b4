/*
 * Works out from saved events which lamps burn, and from those which places on the plan are open.
 * Look() gathers this afresh into a House at each question, so nothing here has to be kept up to
 * date, but a caller with several questions pays for each. The public functions read their answers
 * from that snapshot, except IsLit, which needs only the set of lit things. The two components at
 * the end set what the plan shows of a place.
 */
#include "museum/lamps.h"

#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "engine/base/list.h"
#include "engine/content/scenes.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/map/map_location.h"
#include "scenes/map/map_manager.h"

#include <algorithm>
#include <set>

namespace {

const RoomOnPlan* OnPlan(const std::string& place) {
    const MapLocation* location = MapManager::Instance ? MapManager::Instance->GetMapLocation(place) : nullptr;
    return location ? location->Object().Get<RoomOnPlan>() : nullptr;
}

struct Room {
    std::string name;
    int things = 0, burning = 0;  // none before the first visit

    // With 3 things all 3 must burn, with 8 any 5 will do. Without the first test a room with no
    // things listed would pass, as 0 >= 0.
    bool HasLight() const { return things > 0 && burning >= std::min(things, Lamps::FOR_A_LIGHT); }
};

// The whole house, as it was when somebody asked.
struct House {
    List<std::string> places;  // on the plan, and open to visitors
    std::set<std::string> lit;
    List<Room> rooms;
    int burning = 0;

    bool IsOpen(const std::string& place) const {
        const RoomOnPlan* room = OnPlan(place);
        // The test for empty matters, since all_of is true of an empty list and the last door
        // would stand open with no rooms known.
        if (room && room->OpensLast()) return !rooms.empty() && std::ranges::all_of(rooms, &Room::HasLight);
        return MissingFor(place) == 0;
    }

    int MissingFor(const std::string& place) const {
        const RoomOnPlan* room = OnPlan(place);
        // A place without a RoomOnPlan asks for nothing, so it counts as open.
        return room ? std::max(0, room->Lamps() - burning) : 0;
    }
};

std::vector<std::string> PlacesOnPlan() {
    const MapManager* map = MapManager::Instance.Get();
    if (!map || map->CurrentLevelIndex() == -1) return {};
    return map->GetLocationsNameByLevel(map->CurrentLevelIndex());
}

std::vector<std::string> OnlyThings(std::vector<std::string> events) {
    std::erase_if(events, [](const std::string& event) {
        return !event.starts_with("gmg_") && !event.starts_with("gho_") && !event.starts_with("mho_");
    });
    return events;
}

// Goes through all places of the level, even those whose scene does not exist, so a lamp lit there
// still counts once its thing is listed in another room.
std::set<std::string> FindLit() {
    std::set<std::string> lit;
    for (const std::string& place : PlacesOnPlan())
        for (const std::string& thing : OnlyThings(PlayerInfo::EventsDone(place))) lit.insert(thing);
    return lit;
}

House Look() {
    House house{.places = PlacesOnPlan(), .lit = FindLit()};
    std::erase_if(house.places, [](const std::string& place) { return !Scenes::Exists(place); });
    // A set, because two rooms may list the same thing: if it is lit, each of them counts 1, but
    // the house counts 1 and not 2.
    std::set<std::string> burning;
    for (const std::string& place : house.places) {
        if (const RoomOnPlan* room = OnPlan(place); !room || !room->HasThings()) continue;
        Room& room = house.rooms.emplace_back(Room{.name = place});
        for (const std::string& thing : OnlyThings(SavedLists::Texts(place + "_events"))) {
            ++room.things;
            if (!house.lit.contains(thing)) continue;
            ++room.burning;
            burning.insert(thing);
        }
    }
    house.burning = static_cast<int>(burning.size());
    return house;
}

}  // namespace

std::vector<std::string> Lamps::Rooms() {
    std::vector<std::string> names;
    for (const Room& room : Look().rooms) names.push_back(room.name);
    return names;
}

std::vector<bool> Lamps::Lights() {
    std::vector<bool> lights;
    for (const Room& room : Look().rooms) lights.push_back(room.HasLight());
    return lights;
}

int Lamps::BurningIn(const std::string& place) {
    const House house = Look();
    const auto room = std::ranges::find(house.rooms, place, &Room::name);
    return room == house.rooms.end() ? house.burning : room->burning;
}

int Lamps::Burning() { return Look().burning; }
bool Lamps::IsLit(const std::string& thing) { return FindLit().contains(thing); }
bool Lamps::IsOpen(const std::string& place) { return Scenes::Exists(place) && Look().IsOpen(place); }

int Lamps::MissingFor(const std::string& place) { return Look().MissingFor(place); }

int Lamps::OpenPlaces() {
    const House house = Look();
    return static_cast<int>(
        std::ranges::count_if(house.places, [&](const std::string& place) { return house.IsOpen(place); }));
}

void Lamps::OpenRooms() {
    const House house = Look();
    // Without a map manager the list of places is empty, so the instance is not touched then.
    for (const std::string& place : house.places)
        if (house.IsOpen(place)) MapManager::Instance->OnOpenLocationByScenario(place);
}

// ---- the floor plan

void RoomOnPlan::OnCreated() {
    const auto* location = Object().Get<MapLocation>();
    if (location && !Scenes::Exists(location->SceneID())) Object().SetActive(false);
}

// Looks only when it is enabled; a change while the plan is already showing appears the next time.
void DoorOnPlan::OnEnabled() {
    const auto* location = Object().Get<MapLocation>();
    if (location && _ajar)
        _ajar->SetActive(location->IsOpenedByScenario() && location->IsStatusActive(LocationStatus::Unexplored));
}

REGISTER_COMPONENT(RoomOnPlan);
REGISTER_COMPONENT(DoorOnPlan);
