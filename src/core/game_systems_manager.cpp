#include "core/game_systems_manager.h"

#include "core/camera_controller.h"
#include "core/kept_objects.h"
#include "core/log.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <utility>

namespace {

constexpr float PatienceSeconds = 20;  // after which a system that isn't ready is named in the log
constexpr float SecondsBetweenTries = 5;

const std::string InitializationScene = "InitializationScene";

// Whoever leaves for the menu keeps all they have done: what still runs comes to its end behind the cover.
bool IsPlayOver() {
    return !SceneTransition::IsLoadingInProgress() ||
           (SceneTransition::IsCovered() && !SceneTransition::IsPlayGoingOn());
}

}  // namespace

void GameSystemsManager::OnCreated() {
    if (Instance) return Report::Error("Multiple instances of GameSystemsController not allowed!");
    Instance = this;
    DontDestroyOnLoadObjectsHandler::Add(Object());
    CollectSystems();
    if (_cameraController) _cameraController->Init();
    SaveFileController::OnSavingFailed.Add(this, &GameSystemsManager::KeepTryingToSave);
    Initialize();
}

// Whoever has made room may do nothing more before they leave.
void GameSystemsManager::KeepTryingToSave() {
    if (!_savesLater.IsRunning()) _savesLater = StartRoutine(SaveOnceThereIsRoom());
}

Routine GameSystemsManager::SaveOnceThereIsRoom() {
    do co_await RealSeconds(SecondsBetweenTries);
    while (!SaverAdapter::SaveWhatIsOwed());
}

void GameSystemsManager::CollectSystems() {
    for (const auto& system : {_settings, _executor, _mapManager, _interfaceController, _strategyGuide, _inventory,
                               _inventoryLoader, _invZonesController, _hoManager, _dialogueManager})
        if (system) _gameSystems.push_back(system);
    for (const auto& other : _others) {
        const Ref<IGameSystem> system = other ? other->Get<IGameSystem>() : nullptr;
        if (!system)
            Report::Warning("Not found any IGameSystem, but added to Others array!");
        else if (std::find(_gameSystems.begin(), _gameSystems.end(), system) != _gameSystems.end())
            Report::Warning("Duplicated IGameSystem added to Others array!");
        else
            _gameSystems.push_back(system);
    }
}

// ---- the three ways through the list, of which one runs at a time

void GameSystemsManager::Initialize() {
    if (_isInitialized || std::exchange(_isBusy, true)) return;
    Log::Info(Log::LogType::Developer, "Game systems initialization begun");
    StartRoutine(InitializeAll());
}

void GameSystemsManager::LoadSystems() {
    if (_isLoaded || std::exchange(_isBusy, true)) return;
    Log::Info(Log::LogType::Developer, "Game systems loading begun");
    SceneTransition::OnSceneLoaded.Remove(this, &GameSystemsManager::WaitForInitializationScene);
    StartRoutine(LoadAll());
    if (Settings::Instance) Settings::Instance->OnGoToMainMenu.Add(this, &GameSystemsManager::UnloadSystems);
}

void GameSystemsManager::UnloadSystems() {
    if (!_isLoaded || std::exchange(_isBusy, true)) return;
    Log::Info(Log::LogType::Developer, "Game systems unloading begun");
    if (Settings::Instance) Settings::Instance->OnGoToMainMenu.Remove(this, &GameSystemsManager::UnloadSystems);
    StartRoutine(UnloadAll());
}

Routine GameSystemsManager::InitializeAll() {
    for (const Ref<IGameSystem> system : _gameSystems) {
        if (system) system->Initialize();
        co_await WaitFor(system, &IGameSystem::IsInitialized, true);
    }
    _isBusy = false;
    _isInitialized = true;
    OnInitialized();
    Log::Info(Log::LogType::Developer, "Game systems initialization completed");
    if (SceneTransition::CurrentSceneName() == InitializationScene)
        LoadSystems();
    else
        SceneTransition::OnSceneLoaded.Add(this, &GameSystemsManager::WaitForInitializationScene);
}

Routine GameSystemsManager::LoadAll() {
    for (const Ref<IGameSystem> system : _gameSystems) {
        if (system) system->Load();
        co_await WaitFor(system, &IGameSystem::IsLoaded, true);
    }
    _isBusy = false;
    _isLoaded = true;
    OnLoaded();
    Log::Info(Log::LogType::Developer, "Game systems loading completed");
}

Routine GameSystemsManager::UnloadAll() {
    co_await Until(IsPlayOver);
    for (std::size_t i = _gameSystems.size(); i-- > 0;) {
        const Ref<IGameSystem> system = _gameSystems[i];
        if (system) system->Unload();
        co_await WaitFor(system, &IGameSystem::IsLoaded, false);
    }
    _isBusy = false;
    _isLoaded = false;
    OnUnloaded();
    Log::Info(Log::LogType::Developer, "Game systems unloading completed");
    SceneTransition::OnSceneLoaded.Add(this, &GameSystemsManager::WaitForInitializationScene);
}

// A system that never gets ready would hold up the start without a word: it is named.
Routine GameSystemsManager::WaitFor(Ref<IGameSystem> system, bool (IGameSystem::*isDone)() const, bool wanted) {
    const double since = Clock::Get().RealNow();
    bool isTold = false;
    while (system && (*system.*isDone)() != wanted) {
        if (!isTold && Clock::Get().RealNow() - since > PatienceSeconds) {
            isTold = true;
            Report::Error("the game waits for the system on '" + dynamic_cast<Component&>(*system).Object().Path() +
                          "', which does not get ready");
        }
        co_await NextFrame();
    }
}

void GameSystemsManager::WaitForInitializationScene(const std::string& sceneName) {
    if (sceneName == InitializationScene) LoadSystems();
}

void GameSystemsManager::OnDestroyed() {
    if (Instance != this) return;
    SceneTransition::OnSceneLoaded.Remove(this, &GameSystemsManager::WaitForInitializationScene);
    SaveFileController::OnSavingFailed.Remove(this, &GameSystemsManager::KeepTryingToSave);
    Instance = nullptr;
}

REGISTER_COMPONENT(GameSystemsManager);
