#pragma once

#include "core/game_system.h"
#include "engine/base/event.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

class CameraController;

// Owns the game's long-lived services. It initializes them once at the start, loads them whenever play
// begins, in "InitializationScene", and unloads them on the way back to the main menu: one at a time, in
// their fixed order (unloading backwards), each waiting for the one before it.
class GameSystemsManager final : public Component {
    BOOST_DESCRIBE_CLASS(GameSystemsManager, (Component), (), (),
                         (_cameraController, _settings, _executor, _mapManager, _interfaceController, _strategyGuide,
                          _invZonesController, _inventory, _inventoryLoader, _hoManager, _dialogueManager, _others))

public:
    static inline Ref<GameSystemsManager> Instance;
    static inline Event<> OnInitialized, OnLoaded, OnUnloaded;

    bool IsInitialized() const { return _isInitialized; }
    bool IsLoaded() const { return _isLoaded; }
    const Ref<IGameSystem>& StrategyGuide() const { return _strategyGuide; }

    void Initialize();
    void LoadSystems();
    void UnloadSystems();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void CollectSystems();
    Routine InitializeAll();
    Routine LoadAll();
    Routine UnloadAll();
    Routine WaitFor(Ref<IGameSystem> system, bool (IGameSystem::*isDone)() const, bool wanted);
    void WaitForInitializationScene(const std::string& sceneName);
    void KeepTryingToSave();
    Routine SaveOnceThereIsRoom();

    Ref<CameraController> _cameraController;
    Ref<IGameSystem> _settings, _executor, _mapManager, _interfaceController, _strategyGuide, _invZonesController,
        _inventory, _inventoryLoader, _hoManager, _dialogueManager;
    std::vector<Ref<SceneObject>> _others;

    std::vector<Ref<IGameSystem>> _gameSystems;
    bool _isInitialized = false, _isLoaded = false;
    bool _isBusy = false;  // one of the three runs
    RoutineHandle _savesLater;
};
