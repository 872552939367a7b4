#include "frontend/menu/play_choice_script.h"

#include "core/localization.h"
#include "core/mini_back_storage.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/settings.h"
#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "frontend/menu/main_menu_script_port.h"
#include "interface/skip_hint_timer_manager.h"
#include "services/analytics.h"

namespace {

constexpr float TweenTime = 0.25f;

std::string MenuText(const std::string& key) { return LocalizationController::GetLocalizedString("Menu", key); }
void ReportStatus(const char* name) { Analytics::Report("MainGameStatus", {{"name", name}}); }

}  // namespace

void PlayChoiceScript::Init() {
    _buttonYes->OnClick.Add(this, &PlayChoiceScript::ResetProgress);
    _buttonNo->OnClick.Add(this, &PlayChoiceScript::CloseAcceptWindow);
    _closeButton->OnClick.Add(this, &PlayChoiceScript::Hide);
    _continueButton->OnClick.Add(this, &PlayChoiceScript::OnContinueButtonPressed);
    _resetButton->OnClick.Add(this, &PlayChoiceScript::OnResetButtonPressed);
}

void PlayChoiceScript::Show() {
    PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
    if (MiniBackStorage::Instance)
        _locationMiniBack->SetSprite(
            MiniBackStorage::Instance->GetMiniBackImage(PlayerInfo::Instance->GetCurrentScene()));
    const bool isComplete = IsStoryComplete();
    _resetButton->SetInteractable(!isComplete);
    _continueText->SetText(MenuText(isComplete ? "playchoice_play" : "playchoice_continue"));
    SetWindowVisible(_canvasGroup, true);
}

void PlayChoiceScript::Hide() {
    SetWindowVisible(_canvasGroup, false);
    ReportStatus("close");
}

bool PlayChoiceScript::IsStoryComplete() const {
    const PlayerInfo& player = *PlayerInfo::Instance;
    return PlayerInfo::IsEventDone(player.LastLocationInStandartProgress, player.LastEventInStandartProgress,
                                   LevelMode::standart);
}

// A finished story can only be begun anew.
void PlayChoiceScript::OnContinueButtonPressed() {
    if (IsStoryComplete()) return OnResetButtonPressed();
    Hide();
    MainMenuScriptPort::PlayGame();
    ReportStatus("continue");
}

void PlayChoiceScript::OnResetButtonPressed() {
    _acceptText->SetText(MenuText(IsStoryComplete() ? "playchoice_reset_after_complete" : "playchoice_text"));
    SetWindowVisible(_acceptWindow, true);
    ReportStatus("reset");
}

void PlayChoiceScript::ResetProgress() {
    Settings::Instance->ShowOptions(false, true);  // choosing how to play begins the game
    SaverAdapter::ClearLevelProgress(LevelMode::standart);
    SkipHintTimerManager::RenewSkipPercent();
    CloseAcceptWindow();
    Hide();
}

void PlayChoiceScript::CloseAcceptWindow() { SetWindowVisible(_acceptWindow, false); }

void PlayChoiceScript::SetWindowVisible(const Ref<CanvasGroup>& window, bool isVisible) {
    window->SetBlocksRaycasts(isVisible);
    Tween::Fade(window, isVisible ? 1 : 0, TweenTime);
}

REGISTER_COMPONENT(PlayChoiceScript);
