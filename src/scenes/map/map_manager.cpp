#include "scenes/map/map_manager.h"

#include "core/editions.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "scenes/actions/executor.h"
#include "scenes/location_controller.h"
#include "scenes/map/map_level.h"
#include "scenes/map/map_view.h"

#include <algorithm>

namespace {

const std::string MAP_CURRENT_LOCATION = "MapCurrentLocation", MAP_TUTORIAL_NAME = "InsideMapTutorial",
                  TemporarilyBlocked = "_tempBlockedLocations";

}  // namespace

// ---- as one of the game's systems

void MapManager::Initialize() {
    if (_mapView) _mapView->Initialize();
    std::erase(_levels, nullptr);
    for (const auto& level : _levels) level->Initialize();
    _isInitialized = true;
}

void MapManager::Load() {
    _currentLevel = _levels.empty() ? nullptr : _levels.front();
    FindCurrentLocation();
    ReadTemporarilyBlocked();
    _sceneOfOpenMap.clear();
    for (int i = 0; i < std::ssize(_levels); ++i) {
        _levels[i]->Load(i);
        _levels[i]->OnLocationClick.Add(this, &MapManager::OnLocationClick);
    }
    if (Settings::Instance) Settings::Instance->OnGameModeSettingsChanged.Add(this, &MapManager::OnGameModeChanged);
    LocationController::OnLocationLoaded.Add(this, &MapManager::OnLocationLoaded);
    SceneTransition::OnGoingOn.Add(this, &MapManager::OnGoToLocation);
    SceneTransition::OnLeaving.Add(this, &MapManager::OnLeaving);
    SceneTransition::OnStayed.Add(this, &MapManager::OnStayed);
    _isLoaded = true;
}

void MapManager::Unload() {
    for (const auto& level : _levels) level->OnLocationClick.Remove(this, &MapManager::OnLocationClick);
    if (Settings::Instance) Settings::Instance->OnGameModeSettingsChanged.Remove(this, &MapManager::OnGameModeChanged);
    LocationController::OnLocationLoaded.Remove(this, &MapManager::OnLocationLoaded);
    SceneTransition::OnGoingOn.Remove(this, &MapManager::OnGoToLocation);
    SceneTransition::OnLeaving.Remove(this, &MapManager::OnLeaving);
    SceneTransition::OnStayed.Remove(this, &MapManager::OnStayed);
    _isLoaded = false;
}

void MapManager::FindCurrentLocation() {
    _currentLocation.clear();
    const std::string scene = PlayerInfo::Instance ? PlayerInfo::Instance->GetCurrentScene() : "";
    if (!SetCurrentLocation(scene)) SetCurrentLocation(SaverAdapter::GetString(MAP_CURRENT_LOCATION));
}

// ---- where the player is

std::string MapManager::SavedLocation(LevelMode mode) {
    return SaverAdapter::GetString(MAP_CURRENT_LOCATION, "", mode);
}

// Games lead back there, so a room counts also where no map shows it.
bool MapManager::SetCurrentLocation(const std::string& sceneName) {
    const auto level = std::find_if(_levels.begin(), _levels.end(),
                                    [&](const Ref<MapLevel>& one) { return one->ContainsLocation(sceneName); });
    const bool isOnMap = level != _levels.end();
    if (!isOnMap && !(SceneKind::IsRoom(sceneName) && Scenes::Exists(sceneName))) return false;
    if (isOnMap) {
        _currentLevel = *level;
        _currentLevel->SetCurrentLocation(sceneName);
    }
    _currentLocation = sceneName;
    SaverAdapter::SetString(MAP_CURRENT_LOCATION, sceneName);
    SaverAdapter::Save();
    return isOnMap;
}

int MapManager::CurrentLevelIndex() const {
    const auto level = std::find(_levels.begin(), _levels.end(), _currentLevel);
    return _currentLevel && level != _levels.end() ? static_cast<int>(level - _levels.begin()) : -1;
}

void MapManager::OnLocationLoaded(const std::string& locationName) {
    if (locationName.starts_with("rm")) {
        const bool isOnMap = GetMapLocation(locationName) != nullptr;
        if (_mapButton) _mapButton->SetInteractable(isOnMap);
        if (isOnMap) {
            OpenAccessLocation(locationName);
            SetCurrentLocation(locationName);
        }
    }
    if (std::exchange(_sceneOfOpenMap, "") == locationName) OpenMap();
}

// ---- where they can go

MapLocation* MapManager::GetMapLocation(const std::string& locationName) const {
    for (const auto& level : _levels)
        if (MapLocation* location = level->FindLocation(locationName)) return location;
    return nullptr;
}

void MapManager::OnOpenLocationByScenario(const std::string& locationName) {
    MapLocation* location = GetMapLocation(locationName);
    if (location && !location->IsOpenedByScenario()) location->SetIsOpenedByScenarioStatus(true);
}

// What a game has closed for its own time opens with the others, unless the story closes it meanwhile.
void MapManager::ChangeLocationBlockedStatus(const std::string& locationName, bool toBlock) {
    MapLocation* location = GetMapLocation(locationName);
    if (!location) return Report::Warning("There is no location '" + locationName + "' on the map to block or unblock");
    if (toBlock && std::erase(_tempBlockedLocations, location) > 0)
        SaverAdapter::DeleteKey(locationName + TemporarilyBlocked);
    location->SetSymbolActive(LocationStatus::Blocked, toBlock);
}

void MapManager::OpenAccessLocation(const std::string& locationName) {
    MapLocation* location = GetMapLocation(locationName);
    if (!location) return Report::Warning("There is no location '" + locationName + "' on the map to open");
    location->SetSymbolActive(LocationStatus::Blocked, false);
    location->SetSymbolActive(LocationStatus::Unexplored, false);
}

void MapManager::BlockAllLocations() {
    if (!_currentLevel) return;
    for (const auto& location : _currentLevel->Locations()) {
        if (location->IsStatusActive(LocationStatus::Unexplored) || location->IsStatusActive(LocationStatus::Blocked) ||
            location->SceneID() == _currentLocation)
            continue;
        location->SetSymbolActive(LocationStatus::Blocked, true);
        _tempBlockedLocations.push_back(location);
        SaverAdapter::SetBool(location->SceneID() + TemporarilyBlocked, true);
    }
    SaverAdapter::Save();
}

void MapManager::UnblockTemporarilyBlockedLocations() {
    for (const auto& location : _tempBlockedLocations) {
        SaverAdapter::DeleteKey(location->SceneID() + TemporarilyBlocked);
        location->SetSymbolActive(LocationStatus::Blocked, false);
    }
    SaverAdapter::Save();
    _tempBlockedLocations.clear();
}

void MapManager::ReadTemporarilyBlocked() {
    _tempBlockedLocations.clear();
    if (!_currentLevel) return;
    for (const auto& location : _currentLevel->Locations())
        if (SaverAdapter::HasKey(location->SceneID() + TemporarilyBlocked)) _tempBlockedLocations.push_back(location);
}

std::string MapManager::GetAvailableUnexploredUnblockedLocation() const {
    if (!_currentLevel) return "";
    for (const auto& location : _currentLevel->Locations())
        if (location->SceneID() != _currentLocation && location->IsOpenedByScenario() &&
            location->IsStatusActive(LocationStatus::Unexplored) && !location->IsStatusActive(LocationStatus::Blocked))
            return location->SceneID();
    return "";
}

std::vector<std::string> MapManager::GetOpenLocations(bool areBlocked) const {
    std::vector<std::string> names;
    if (!_currentLevel) return names;
    for (const auto& location : _currentLevel->Locations())
        if (location->IsOpenedByScenario() && location->IsStatusActive(LocationStatus::Blocked) == areBlocked)
            names.push_back(location->SceneID());
    return names;
}

std::vector<std::string> MapManager::GetAllUnblockedLocations() const { return GetOpenLocations(false); }
std::vector<std::string> MapManager::GetBlockedLocations() const { return GetOpenLocations(true); }

std::vector<std::string> MapManager::GetLocationsNameByLevel(int levelIndex) const {
    std::vector<std::string> names;
    if (levelIndex < 0 || levelIndex >= std::ssize(_levels))
        Report::Warning("levelIndex was wrong " + std::to_string(levelIndex));
    else
        for (const auto& location : _levels[levelIndex]->Locations()) names.push_back(location->SceneID());
    return names;
}

// ---- the map itself

// Its button may have been pressed just as a talk began, which nobody can leave.
void MapManager::OpenMap() {
    if (!_mapView || !_currentLevel || DialogueEvents::IsDialogueActive()) return;
    OnMapOpen();
    if (AudioSystem::Instance) AudioSystem::Instance->PlayRealTime(CommonSounds::map_open);
    if (_tempBlockedLocations.empty()) {
        _currentLevel->UpdateLocationsCompletionStatus();
        if (EditionManager::IsBonusContentAvailable()) _currentLevel->UpdateLocationsCollectiblesStatus();
    }
    _mapView->ShowMap(*_currentLevel);
    InterfaceController::HidePopup();
    InterfaceController::ShowTutorialRequest(MAP_TUTORIAL_NAME);
    TimeManager::SetPause(true);
}

void MapManager::CloseMap() {
    if (AudioSystem::Instance) AudioSystem::Instance->PlayRealTime(CommonSounds::map_close);
    if (_mapView) _mapView->Close();
}

// Whatever has closed the map is left behind, also if the game is closed on the way.
void MapManager::OnLeaving() {
    if (SceneKind::IsPlayed(SceneTransition::CurrentSceneName())) UnblockTemporarilyBlockedLocations();
    _locationLeft = _currentLocation;
    if (!_mapView || !_mapView->IsOpened()) return;
    _sceneOfOpenMap = SceneTransition::CurrentSceneName();
    CloseMap();
}

void MapManager::OnLocationClick(MapLocation& location) {
    if (location.SceneID() == _currentLocation) return CloseMap();
    if (location.IsStatusActive(LocationStatus::Blocked)) return RunForClick(_onBlockedLocationClick);
    if (location.IsStatusActive(LocationStatus::Unexplored)) return RunForClick(_onUnexploredLocationClick);
    Travel(location.SceneID());
}

// Time stands still on the map, and it covers what is said: steps that need either are seen in the place.
void MapManager::RunForClick(const StepList& steps) {
    const RoutineHandle run =
        Executor::Execute(steps, nullptr, [lock = InputLock::Get().Take(this)]() mutable { lock.Release(); });
    const auto speaks = [](const ActionStep& step) { return step.Steptype == STEPTYPE::SHOWBBT; };
    if (run.IsRunning() || std::any_of(steps.begin(), steps.end(), speaks)) CloseMap();
}

void MapManager::Travel(const std::string& sceneName) {
    SceneTransition::SwitchToScene(sceneName);
    Tween::After(this, 0.3f, [lock = InputLock::Get().Take(this)]() mutable {
        if (AudioSystem::Instance) AudioSystem::Instance->PlayRealTime(CommonSounds::go_now);
        lock.Release();
    }).Unscaled();
}

void MapManager::OnGameModeChanged() {
    if (_currentLevel) {
        if (Settings::Instance->BoolGamemodeOptions[BOOLOPTIONS::MAPICONS])
            _currentLevel->UpdateLocationsCompletionStatus();
        else
            _currentLevel->HideGameModeStatuses();
    }
    if (_mapView) _mapView->OnGameModeMapSettingsChanged();
}

REGISTER_COMPONENT(MapManager);
