#include "scenes/initializator.h"

#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/reflection/register.h"
#include "scenes/map/map_manager.h"

Routine Initializator::LeaveWhenReady() {
    const auto isReady = [] {
        return GameSystemsManager::Instance && GameSystemsManager::Instance->IsLoaded() &&
               !SceneTransition::IsLoadingInProgress();
    };
    co_await Until(isReady);
    if (PlayerInfo::IsStory() && !PlayerInfo::IsOver(PlayerInfo::CurrentLevelMode()))
        PlayerInfo::SetAreCreditsSeen(false);  // a new version may have brought another chapter, with an end of its own
    for (const std::string& place : PlacesToGoOn()) {
        SceneTransition::SwitchToScene(place);
        co_await Until([] { return !SceneTransition::IsLoadingInProgress(); });  // and this is gone with its scene
    }
}

// The saved place may be missing or damaged in this version.
std::vector<std::string> Initializator::PlacesToGoOn() {
    const PlayerInfo* player = PlayerInfo::Instance.Get();
    if (!player || !player->IsStoryMode) return {"BonusRoom"};
    const std::string onTheMap = MapManager::Instance ? MapManager::Instance->CurrentLocation() : "";
    return {player->GetCurrentScene(), onTheMap, player->FirstScene()};
}

REGISTER_COMPONENT(Initializator);
