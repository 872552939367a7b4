#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hints/action_priority_comparator.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "inventory/inv_zones_instances_controller.h"
#include "scenes/location_controller.h"
#include "scenes/map/map_manager.h"

#include <algorithm>
#include <array>
#include <optional>

namespace HintSystem {

namespace {

// How much a location offers, 0 the most, by the best thing to do there; none if there is nothing, or only gates that
// lead nowhere. Last comes what happens by itself when the player returns, as after a game that was won since.
std::optional<int> Rank(const std::string& location) {
    static constexpr std::array Kinds = {"gho_", "gmg_", "mho_", "mmg_", "intr_", "clk_", "note_", "get_", "use_"};
    constexpr int FirstWithoutScene = 2;  // those before it lead to scenes of their own

    // A gate counts while there is something to do behind it; "gho_cellar" leads to "ho_cellar".
    const auto leadsSomewhere = [](const std::string& gate) { return HintController::IsWorthGoing(gate.substr(1)); };
    const std::vector<std::string> events = HintController::GetAvailableEvents(location);
    for (int kind = 0; kind < std::ssize(Kinds); ++kind)
        if (std::any_of(events.begin(), events.end(), [&](const std::string& event) {
                return event.starts_with(Kinds[kind]) && (kind >= FirstWithoutScene || leadsSomewhere(event));
            }))
            return kind;
    const bool areAllGates = std::all_of(events.begin(), events.end(), [](const std::string& event) {
        return event.starts_with(Kinds[0]) || event.starts_with(Kinds[1]);
    });
    return areAllGates ? std::nullopt : std::optional(static_cast<int>(Kinds.size()));
}

// The next thing to do here, or else the place where there is one.
class LocationHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(LocationHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        return !PlayerInfo::Instance->ActiveZone() && SceneKind::IsPlayed(SceneTransition::CurrentSceneName());
    }

    bool Behaviour() override {
        CloseNotes();
        auto actions = ActionPriorityComparator::Sorted(WhatThereIsToDo());
        for (std::size_t next = 0; next < actions.size();) {
            next = RemoveBlockedEvents(actions, actions[next]->GetObjectsBlockedByThis(), next);
            if (next == actions.size()) break;
            IHintable& action = *actions[next++];
            if (action.IsHintable() && HintController::CanPointAt(action)) return Hints().PointAt(action);
        }
        CheckOtherLocation();
        return false;
    }

    // Here and in the things carried.
    static std::vector<Ref<IHintable>> WhatThereIsToDo() {
        std::vector<Ref<IHintable>> all;
        const std::array<const AreaController*, 2> areas = {LocationController::Current.Get(),
                                                            InvZonesInstancesController::Instance.Get()};
        for (const AreaController* area : areas) {
            const auto some = area ? area->GetIHintables() : List<Ref<IHintable>>();
            all.insert(all.end(), some.begin(), some.end());
        }
        return all;
    }

    // The next one may be among them; then the one behind it takes its place.
    static std::size_t RemoveBlockedEvents(std::vector<Ref<IHintable>>& actions,
                                           const std::vector<std::string>& blocked, std::size_t next) {
        for (const std::string& name : blocked) {
            const auto found = std::find_if(actions.begin(), actions.end(),
                                            [&](const auto& action) { return action->GetName() == name; });
            if (found == actions.end()) continue;
            if (found < actions.begin() + static_cast<std::ptrdiff_t>(next)) --next;
            actions.erase(found);
        }
        return next;
    }

    void CheckOtherLocation() {
        const MapManager* map = MapManager::Instance.Get();
        if (!map) return;
        const std::string unexplored = map->GetAvailableUnexploredUnblockedLocation();
        if (!unexplored.empty()) return Hints().ShowDialogueWindow(unexplored);

        std::string best;
        std::optional<int> bestRank;
        for (const std::string& location : map->GetAllUnblockedLocations()) {
            if (location == SceneTransition::CurrentSceneName()) continue;
            const std::optional<int> rank = Rank(location);
            if (!rank || (bestRank && *rank >= *bestRank)) continue;
            best = location;
            bestRank = rank;
        }
        if (best.empty()) return Report::Warning("There is no active events neither in this location nor out of it");
        Hints().ShowDialogueWindow(best);
    }
};

REGISTER_RECORD(LocationHandler);

}  // namespace

}  // namespace HintSystem
