#include "interface/hint_button.h"

#include "core/player_info.h"
#include "core/settings.h"
#include "interface/skip_hint_timer_manager.h"

#include <utility>

namespace {

bool IsExpedition() { return PlayerInfo::CurrentLevelMode() == LevelMode::expedition; }

}  // namespace

void HintButton::Load() {
    Settings::Instance->OnGameModeSettingsChanged.Add(this, &HintButton::OnSettingsChange);
    _isHintSettingOn = Settings::IsOn(BOOLOPTIONS::HINT);
    ShowWhetherHintsAreOn(_isHintSettingOn || IsExpedition());
}

void HintButton::UnLoad() { Settings::Instance->OnGameModeSettingsChanged.Remove(this, &HintButton::OnSettingsChange); }

void HintButton::OnEnabled() { ShowWhetherHintsAreOn(_isHintSettingOn || IsExpedition()); }

void HintButton::OnSettingsChange() {
    const bool isOn = Settings::IsOn(BOOLOPTIONS::HINT);
    if (std::exchange(_isHintSettingOn, isOn) != isOn) ShowWhetherHintsAreOn(isOn);
}

void HintButton::ShowWhetherHintsAreOn(bool areOn) {
    if (_mode.HintAnimationObject) _mode.HintAnimationObject->SetActive(areOn);
    if (_mode.HintHardmodeObject) _mode.HintHardmodeObject->SetActive(!areOn);
    StopAllRoutines();
    if (!areOn) return SkipHintTimerManager::HandleAdditionalChargeAnimation(false, false);
    if (Object().IsActiveInHierarchy()) StartRoutine(SkipHintTimerManager::HintTimer());
}
