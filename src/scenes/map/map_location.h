#pragma once

#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>

class Button;
class PointerEventsHandler;
class Tintable;

enum class LocationStatus { Completed, Uncompleted, Unexplored, Blocked, Collectibles };
BOOST_DESCRIBE_ENUM(LocationStatus, Completed, Uncompleted, Unexplored, Blocked, Collectibles)

struct MapLocationStatus {
    Ref<SceneObject> _statusImage;  // the symbol
    LocationStatus _statusName = LocationStatus::Completed;
    bool isActive = false;

    void SetActive(bool active);  // with its symbol
    void SetIconVisible(bool isVisible) const;
};
BOOST_DESCRIBE_STRUCT(MapLocationStatus, (), (_statusImage, _statusName))

// A location on the map. What is known of it is saved at once, for each level mode apart: one number holds
// all statuses, status s of the location with the index i in its level as bit s + i.
class MapLocation final : public Component, public IPointerClick, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(MapLocation, (Component), (), (),
                         (_sceneID, _playerImage, _statuses, _locationClickButton, _gateToScene, _innerLocationimage))

public:
    Event<MapLocation&> OnClick;

    const std::string& SceneID() const { return _sceneID; }
    void Load(int levelIndex, int locationIndex);

    bool IsStatusActive(LocationStatus status) const;
    void SetSymbolActive(LocationStatus status, bool isActive);
    bool IsOpenedByScenario() const { return _isOpenedByScenario; }  // the story lets the player travel there
    void SetIsOpenedByScenarioStatus(bool isOpenedByScenario);

    // What the map shows of it.
    void UpdateIconsVisibility();
    void HideGameModeStatuses();
    void SetPlayerImage(const Asset<Sprite>& playerImage);
    void SetPlayerImageActive(bool isActive);              // the player is here
    void SetAlphaOnUnexploredLocation(float targetAlpha);  // the others are opaque
    void ResetAlpha();

    void OnPointerClick(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    std::string Key() const;
    int BitOf(LocationStatus status) const;
    bool IsHoverable() const;
    void UpdateHoverable();
    void OnGateClick(PointerEventsHandler&) { OnClick(*this); }
    void OnGateEnter(PointerEventsHandler&) { ShowName(); }
    void OnGateExit(PointerEventsHandler&);
    void ShowName() const;
    void CloseMap();

    std::string _sceneID;
    Ref<SceneObject> _playerImage;
    Ref<Tintable> _innerLocationimage;
    List<MapLocationStatus> _statuses;
    Ref<Button> _locationClickButton;        // closes the map
    Ref<PointerEventsHandler> _gateToScene;  // where it is pressed and pointed at; without one, on all of it

    int _levelIndex = 0, _locationIndex = 0;
    bool _isOpenedByScenario = false;
};
