#pragma once

#include "engine/base/list.h"
#include "scenes/map/map_location.h"

// The locations that are shown together on one map.
class MapLevel final : public Component {
    BOOST_DESCRIBE_CLASS(MapLevel, (Component), (), (),
                         (CustomLegendPlayerSprite, CustomCollectiblesButtonSprite, _back, _locations))

public:
    Event<MapLocation&> OnLocationClick;

    const List<Ref<MapLocation>>& Locations() const { return _locations; }
    MapLocation* FindLocation(const std::string& locationName) const;
    bool ContainsLocation(const std::string& locationName) const { return FindLocation(locationName) != nullptr; }

    void Initialize();
    void Load(int levelIndex);
    void ShowLevel();
    void HideLevel();
    void SetCurrentLocation(const std::string& locationName);

    // What there is to do in each of them.
    void UpdateLocationsCompletionStatus();
    void UpdateLocationsCollectiblesStatus();
    void HideGameModeStatuses();
    bool HasCompletedStatus(const std::string& locationName) const;
    bool HasUncompletedStatus(const std::string& locationName) const;

    Asset<Sprite> CustomLegendPlayerSprite, CustomCollectiblesButtonSprite;  // none: as on the other maps

private:
    void TellClick(MapLocation& location) { OnLocationClick(location); }

    Ref<SceneObject> _back;
    List<Ref<MapLocation>> _locations;
};
