#include "core/start_at.h"

#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "engine/objects/world.h"

namespace {

const std::string MenuScene = "MainMenuPort";

bool IsPlace(const std::string& sceneName) {
    return SceneKind::IsPlayed(sceneName) || SceneKind::IsEnd(sceneName) || sceneName == "BonusRoom" ||
           sceneName == "ShopScreen";
}

// The systems may take their time.
Routine GoOnTo(std::string sceneName) {
    while (!GameSystemsManager::Instance->IsInitialized()) co_await NextFrame();
    if (sceneName == MenuScene) {
        SceneTransition::SwitchToScene(sceneName);
        co_return;
    }
    PlayerInfo::Instance->LoadPlayer(0);
    PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
    GameSystemsManager::Instance->LoadSystems();
    while (!GameSystemsManager::Instance->IsLoaded()) co_await NextFrame();
    SceneTransition::SwitchToScene(sceneName);
}

}  // namespace

bool StartAt(const std::string& sceneName) {
    const bool needsSystems = IsPlace(sceneName) || sceneName == MenuScene;
    if (!needsSystems || !Scenes::Exists(sceneName)) {
        Scene* scene = Scenes::Get().Load(sceneName);
        if (scene) World::Get().SetActiveScene(*scene);  // the next scene takes its place
        return scene != nullptr;
    }

    const SceneObject* systems = Prefabs::Get().Find("game_systems");
    if (!systems) return false;
    Instantiate(*systems);
    GameSystemsManager::Instance->StartRoutine(GoOnTo(sceneName));
    return true;
}
