#pragma once

#include "core/game_system.h"
#include "core/saving/level_mode.h"
#include "core/singleton.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "scenes/actions/action_step.h"

class Button;
class MapLevel;
class MapLocation;
class MapView;

// The map of the locations: where the player is, where the story lets them go, and where there is still
// something to do.
class MapManager final : public Singleton<MapManager>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(MapManager, (Singleton<MapManager>), (OpenMap, CloseMap), (),
                         (_levels, _mapView, _mapButton, _onBlockedLocationClick, _onUnexploredLocationClick))

public:
    static inline Event<> OnMapOpen;

    void OpenMap();
    void CloseMap();
    MapView* View() const { return _mapView.Get(); }

    // Where the player is.
    const std::string& CurrentLocation() const { return _currentLocation; }
    static std::string SavedLocation(LevelMode mode);       // where they were last in a story; empty if nowhere yet
    int CurrentLevelIndex() const;                          // -1 when there is none
    bool SetCurrentLocation(const std::string& sceneName);  // false if it isn't on the map
    void OnGoToLocation(const std::string& sceneName) { SetCurrentLocation(sceneName); }

    // Where they can go.
    void OnOpenLocationByScenario(const std::string& locationName);
    void ChangeLocationBlockedStatus(const std::string& locationName, bool toBlock);
    void OpenAccessLocation(const std::string& locationName);
    void BlockAllLocations();  // until something that can't be left half done is over
    void UnblockTemporarilyBlockedLocations();
    std::string GetAvailableUnexploredUnblockedLocation() const;  // empty when there is none
    std::vector<std::string> GetAllUnblockedLocations() const;
    std::vector<std::string> GetBlockedLocations() const;
    std::vector<std::string> GetLocationsNameByLevel(int levelIndex) const;
    MapLocation* GetMapLocation(const std::string& locationName) const;

    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    void FindCurrentLocation();
    void ReadTemporarilyBlocked();
    std::vector<std::string> GetOpenLocations(bool areBlocked) const;

    void OnLocationClick(MapLocation& location);
    void RunForClick(const StepList& steps);
    void Travel(const std::string& sceneName);
    void OnLeaving();
    void OnStayed() { SetCurrentLocation(_locationLeft); }
    void OnLocationLoaded(const std::string& locationName);
    void OnGameModeChanged();

    List<Ref<MapLevel>> _levels;
    Ref<MapView> _mapView;
    Ref<Button> _mapButton;
    StepList _onBlockedLocationClick, _onUnexploredLocationClick;

    List<Ref<MapLocation>> _tempBlockedLocations;
    Ref<MapLevel> _currentLevel;
    std::string _currentLocation, _locationLeft;
    std::string _sceneOfOpenMap;  // left for the awards, say: it opens again when the player is back there
};
