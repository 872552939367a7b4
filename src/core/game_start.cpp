#include "core/game_start.h"

#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "scenes/scene_transition.h"

namespace {

// These lead on by themselves.
bool IsBeforePlay(const std::string& sceneName) { return sceneName == "first_scene" || sceneName == "MainMenuPort"; }

Routine GoOnTo(std::string sceneName) {
    while (!GameSystemsManager::Instance->IsInitialized()) co_await NextFrame();
    PlayerInfo::Instance->LoadPlayer(0);
    PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
    GameSystemsManager::Instance->LoadSystems();
    while (!GameSystemsManager::Instance->IsLoaded()) co_await NextFrame();
    SceneTransition::SwitchToScene(sceneName, {}, true);
}

}  // namespace

bool StartGame(const std::string& sceneName) {
    if (!Scenes::Exists(sceneName)) {
        Report::Error("There is no scene '" + sceneName + "' to begin with");
        return false;
    }
    if (const SceneObject* systems = Prefabs::Get().Find("systems")) Instantiate(*systems);
    if (IsBeforePlay(sceneName)) {
        Scene* scene = Scenes::Get().Load(sceneName);
        if (scene) World::Get().SetActiveScene(*scene);
        return scene != nullptr;
    }
    if (GameSystemsManager::Instance && PlayerInfo::Instance)
        GameSystemsManager::Instance->StartRoutine(GoOnTo(sceneName));
    return true;
}
