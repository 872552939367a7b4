#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/input/above_lock.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <optional>
#include <string>

class Button;
class CanvasGroup;
class Image;
class MapLevel;
class SkeletonAnimator;
class Text;

// Explains the symbols; some of them only while the game mode shows them.
class MapLegend final : public Component {
    BOOST_DESCRIBE_CLASS(MapLegend, (Component), (), (), (_objectsToHideOnGameMode))

public:
    void UpdateLegend();

private:
    List<Ref<SceneObject>> _objectsToHideOnGameMode;
};

// The map's screen. It comes and goes while the game is paused.
class MapView final : public Component {
    BOOST_DESCRIBE_CLASS(MapView, (Component), (), (),
                         (CollectiblesButton, SecretRoomButton, AchievementsButton, ShopButton, CurrentTaskText,
                          _openCloseGraphic, _openMapAnimation, _openMapEndAnimation, _closeAnimation,
                          _interfaceCanvasGroup, _mapLegend, legendPlayerImage))

public:
    static constexpr float FADE_TIME = 0.4f;

    void Initialize();
    bool IsOpened() const;
    void ShowMap(MapLevel& level);
    void Close();
    void SetVisible(bool isVisible, std::function<void()> onComplete = {});
    void OnGameModeMapSettingsChanged();

protected:
    void OnUpdate() override;

private:
    void ShowCurrentLevel(MapLevel& level);
    void ShowCurrentTask();
    void PlayOpening();
    void OnShown();
    void OnAchievementsClick();
    void OnCollectiblesClick();
    void OnSecretRoomClick();
    void OnShopClick();

    Ref<Button> CollectiblesButton, SecretRoomButton, AchievementsButton, ShopButton;
    Ref<Text> CurrentTaskText;
    Ref<SkeletonAnimator> _openCloseGraphic;
    std::string _openMapAnimation, _openMapEndAnimation, _closeAnimation;
    Ref<CanvasGroup> _interfaceCanvasGroup;
    Ref<MapLegend> _mapLegend;
    Ref<Image> legendPlayerImage;

    Asset<Sprite> _defaultPlayerImage;
    Ref<MapLevel> _currentLevel;
    Tween _fade;
    std::optional<AboveLock> _aboveLock;  // while it is open
};
