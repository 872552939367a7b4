#include "frontend/menu/play_choice_script.h"

#include "core/analytics.h"
#include "core/editions.h"
#include "core/mini_back_storage.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/settings.h"
#include "engine/content/scenes.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "frontend/menu/main_menu_script.h"
#include "frontend/menu/menu_text.h"
#include "interface/closable.h"
#include "interface/skip_hint_timer_manager.h"
#include "scenes/map/map_manager.h"

namespace {

constexpr float ChoiceFadeTime = 0.25f;

void ReportStatus(const char* name) { Analytics::Report("MainGameStatus", {{"name", name}}); }

}  // namespace

void PlayChoiceScript::Init() {
    _buttonYes->OnClick.Add(this, &PlayChoiceScript::ResetProgress);
    _buttonNo->OnClick.Add(this, &PlayChoiceScript::CloseAcceptWindow);
    for (PlayLevelWindow* window : {&_standardPlayLevelWindow, &_bonusPlayLevelWindow}) {
        const LevelMode mode = window->_levelMode;
        _listeners.push_back(window->_continueButton->OnClick.Listen([this, window, mode] {
            if (window->IsLevelComplete())
                OnResetButtonPressed(mode, true);  // what is told to its end can only be begun anew
            else
                OnContinueButtonPressed(mode);
        }));
        _listeners.push_back(window->_resetButton->OnClick.Listen([this, mode] { OnResetButtonPressed(mode, false); }));
        if (window->_closeButton) _listeners.push_back(window->_closeButton->OnClick.Listen([this] { Hide({}); }));
        PressedByBackKey::AddTo(window->_closeButton);
    }
    PressedByBackKey::AddTo(_buttonNo);
    _canvasGroup->SetAlpha(0);
    _canvasGroup->SetBlocksRaycasts(false);
}

// ---- the two panels

Routine PlayChoiceScript::Show(bool isVisible, std::function<void()>) {
    if (isVisible) {
        const bool hasBonus = EditionManager::IsBonusContentAvailable() && PlayerInfo::IsBonusLevelAvailable();
        _standardPlayLevelWindow.UpdateWindow();
        if (hasBonus) _bonusPlayLevelWindow.UpdateWindow();
        UpdateWindowsLayout(hasBonus);
    }
    co_await SetWindowVisible(_canvasGroup, isVisible);
    if (!isVisible) Object().SetActive(false);
}

void PlayChoiceScript::UpdateWindowsLayout(bool showBonusWindow) {
    const auto place = [](SceneObject& panel, int x) {
        panel.SetLocalPosition({static_cast<float>(x), panel.LocalPosition().y, panel.LocalPosition().z});
    };
    const int distance = showBonusWindow ? _distanceBetweenStandartAndBonusWindows : 0;
    _bonusPlayLevelWindow._panel->SetActive(showBonusWindow);
    if (_standardPlayLevelWindow._closeButton)  // one closes both; on each card it would seem to delete a story
        _standardPlayLevelWindow._closeButton->Object().SetActive(!showBonusWindow);
    place(*_standardPlayLevelWindow._panel, -distance);
    place(*_bonusPlayLevelWindow._panel, distance);
}

void PlayChoiceScript::PlayLevelWindow::UpdateWindow() {
    const PlayerInfo& player = *PlayerInfo::Instance;
    const bool isStory = _levelMode == LevelMode::standart;
    const bool isComplete = IsLevelComplete();
    const bool isUnderWay = SaverAdapter::HasKey(player.CurrentSceneKey(), _levelMode) && !isComplete;

    std::string scene = isStory ? player.FirstSceneStandartLevel : player.FirstSceneBonusLevel;
    if (isUnderWay) scene = SaverAdapter::GetString(player.CurrentSceneKey(), "", _levelMode);
    if (isStory && scene == SceneKind::Outro && !Scenes::Exists(scene)) scene = player.FirstScene2Level;
    if (!MiniBackStorage::HasMiniBackImage(scene)) scene = MapManager::SavedLocation(_levelMode);  // where that is
    if (isComplete && _defaultMiniCompleteBackImage)
        _locationMiniBack->SetSprite(_defaultMiniCompleteBackImage);
    else if (MiniBackStorage::Instance)
        _locationMiniBack->SetSprite(MiniBackStorage::Instance->GetMiniBackImage(scene));
    _resetButton->SetInteractable(isUnderWay);
    const std::string label = MenuText(isUnderWay ? "playchoice_continue" : "playchoice_play");
    _continueButton->Object().GetInChildren<Text>(Search::WithInactive)->SetText(label);
}

bool PlayChoiceScript::PlayLevelWindow::IsLevelComplete() const {
    return SaverAdapter::HasKey(PlayerInfo::Instance->CurrentSceneKey(), _levelMode) && PlayerInfo::IsTold(_levelMode);
}

// ---- what the player decides

void PlayChoiceScript::OnContinueButtonPressed(LevelMode mode) {
    Hide({});
    PlayerInfo::SetCurrentLevelMode(mode);
    AMainMenuScript::PlayGame();
    ReportStatus("continue");
}

void PlayChoiceScript::OnResetButtonPressed(LevelMode mode, bool isAfterLevelComplete) {
    _acceptText->SetText(MenuText(isAfterLevelComplete ? "playchoice_reset_after_complete" : "playchoice_text"));
    _levelModeForReset = mode;
    SetWindowVisible(_acceptWindow, true);
    ReportStatus("reset");
}

void PlayChoiceScript::ResetProgress() {
    Settings::Instance->ShowOptions(false, true);  // choosing how to play begins the game
    PlayerInfo::SetCurrentLevelMode(_levelModeForReset);
    SaverAdapter::ClearLevelProgress(_levelModeForReset);
    _levelModeForReset = LevelMode::none;
    SkipHintTimerManager::RenewSkipPercent();
    CloseAcceptWindow();
    Hide({});
}

void PlayChoiceScript::CloseAcceptWindow() { SetWindowVisible(_acceptWindow, false); }

void PlayChoiceScript::Hide(std::function<void()> onComplete) {
    UIController::Hide(std::move(onComplete));
    ReportStatus("close");
}

Tween PlayChoiceScript::SetWindowVisible(const Ref<CanvasGroup>& window, bool isVisible) {
    window->SetBlocksRaycasts(isVisible);
    return Tween::Fade(window, isVisible ? 1 : 0, ChoiceFadeTime);
}

REGISTER_COMPONENT(PlayChoiceScript);
