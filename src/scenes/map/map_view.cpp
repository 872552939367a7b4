#include "scenes/map/map_view.h"

#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/spine_utils.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interface/bonus_room_door.h"
#include "interface/game_task_controller.h"
#include "scenes/map/map_level.h"
#include "scenes/map/map_manager.h"

void MapLegend::UpdateLegend() {
    const bool isShown = Settings::IsOn(BOOLOPTIONS::MAPICONS);
    for (const auto& object : _objectsToHideOnGameMode)
        if (object) object->SetActive(isShown);
}

void MapView::Initialize() {
    if (legendPlayerImage) _defaultPlayerImage = legendPlayerImage->GetSprite();
    if (AchievementsButton) AchievementsButton->OnClick.Add(this, &MapView::OnAchievementsClick);
    if (CollectiblesButton) CollectiblesButton->OnClick.Add(this, &MapView::OnCollectiblesClick);
    if (SecretRoomButton) SecretRoomButton->OnClick.Add(this, &MapView::OnSecretRoomClick);
    if (ShopButton) ShopButton->OnClick.Add(this, &MapView::OnShopClick);
}

bool MapView::IsOpened() const { return Object().IsActive(); }

// ---- opening

void MapView::ShowMap(MapLevel& level) {
    Object().SetActive(true);
    PlayOpening();
    Image* collectibles = CollectiblesButton ? CollectiblesButton->Object().Get<Image>() : nullptr;
    if (collectibles && level.CustomCollectiblesButtonSprite)
        collectibles->SetSprite(level.CustomCollectiblesButtonSprite);
    if (legendPlayerImage)
        legendPlayerImage->SetSprite(level.CustomLegendPlayerSprite ? level.CustomLegendPlayerSprite
                                                                    : _defaultPlayerImage);
    ShowCurrentLevel(level);
    ShowCurrentTask();
    for (const auto& location : level.Locations()) location->SetAlphaOnUnexploredLocation(0.3f);
    OnGameModeMapSettingsChanged();
    SetVisible(true, [this] { OnShown(); });
}

void MapView::OnShown() { _aboveLock.emplace(Object()); }

void MapView::PlayOpening() {
    if (!_openCloseGraphic) return;
    if (!_openMapAnimation.empty()) SpineUtils::TryPlayAnimation(_openCloseGraphic, _openMapAnimation);
    if (_openMapEndAnimation.empty()) return;
    if (_openMapAnimation.empty())
        SpineUtils::TryPlayAnimation(_openCloseGraphic, _openMapEndAnimation, true);
    else
        SpineUtils::TryAddAnimation(_openCloseGraphic, _openMapEndAnimation, true);
}

// It moves although the game stands still.
void MapView::OnUpdate() {
    if (_openCloseGraphic && Clock::Get().Scale() == 0) _openCloseGraphic->Advance(Clock::Get().RealDelta());
}

void MapView::ShowCurrentLevel(MapLevel& level) {
    if (_currentLevel && _currentLevel != &level) _currentLevel->Object().SetActive(false);
    _currentLevel = level;
    level.Object().SetActive(true);
    level.ShowLevel();
}

void MapView::ShowCurrentTask() {
    if (CurrentTaskText) CurrentTaskText->SetText(GameTaskController::GetCurrentTaskString());
}

void MapView::OnGameModeMapSettingsChanged() {
    if (_mapLegend) _mapLegend->UpdateLegend();
}

// ---- closing

// The game goes on at once; the map fades over it.
void MapView::Close() {
    _aboveLock.reset();
    SetVisible(false, [this] {
        if (_currentLevel) _currentLevel->HideLevel();
    });
    if (_openCloseGraphic && !_closeAnimation.empty()) SpineUtils::TryPlayAnimation(_openCloseGraphic, _closeAnimation);
    TimeManager::SetPause(false);
}

void MapView::SetVisible(bool isVisible, std::function<void()> onComplete) {
    auto lock = InputLock::Get().Take(this);
    const auto setActive = [this](bool isActive) {
        Object().SetActive(isActive);
        if (_interfaceCanvasGroup) _interfaceCanvasGroup->Object().SetActive(isActive);
    };
    if (isVisible) setActive(true);
    const float alpha = isVisible ? 1 : 0;
    _fade.Kill();
    Sequence fade;
    for (CanvasGroup* group : {Object().Get<CanvasGroup>(), _interfaceCanvasGroup.Get()})
        if (group) {
            group->SetBlocksRaycasts(isVisible);
            fade.Insert(0, Tween::Fade(group, alpha, FADE_TIME));
        }
    _fade = fade.Unscaled().TiedTo(Ref<const Component>(this)).OnComplete([=]() mutable {
        if (!isVisible) setActive(false);
        lock.Release();
        if (onComplete) onComplete();
    });
}

// ---- shortcuts to the bonus room

void MapView::OnAchievementsClick() { BonusRoomDoor::Open(BONUSROOMMODE::ACHIEVEMENTS); }
void MapView::OnCollectiblesClick() { BonusRoomDoor::Open(BONUSROOMMODE::COLLECTIBLES); }
void MapView::OnSecretRoomClick() { BonusRoomDoor::Open(BONUSROOMMODE::SECRETROOM); }
void MapView::OnShopClick() { SceneTransition::SwitchToScene("ShopScreen", {}, true); }

REGISTER_COMPONENT(MapLegend);
REGISTER_COMPONENT(MapView);
