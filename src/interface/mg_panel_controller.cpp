#include "interface/mg_panel_controller.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "core/settings.h"
#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/content/strings.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "interface/interface_controller.h"
#include "interface/obel_get_money_manager.h"
#include "interface/skip_hint_timer_manager.h"
#include "interface/skip_hint_window_controller.h"
#include "interface/tutorial_canvas.h"

namespace {

bool IsSkipOn() { return Settings::IsOn(BOOLOPTIONS::SKIP); }

void SetActive(const Ref<SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

void Explain(const char* textType) {
    SkipHintWindowController* window = InterfaceController::SkipHintChargingWindow();
    if (!window) return;
    window->SetText(textType);
    window->Show();
}

}  // namespace

void MGPanelController::Init(SceneObject* skip, SceneObject* hint) {
    if (_mgBtnSkip) _mgBtnSkip->OnClick.Add(this, &MGPanelController::PerformSkip);
    Object().SetActive(false);
    _isSkipSettingOn = IsSkipOn();
    Subscribe();
    _skip = skip;
    _hint = hint;
    if (auto* window = InterfaceController::SkipHintChargingWindow()) window->Init();
}

void MGPanelController::SetSkipReset(std::function<void()> skip, std::function<void()> reset,
                                     std::function<bool()> refusesSkip) {
    _skipListener = std::move(skip);
    _refusesSkip = std::move(refusesSkip);
    if (!_mgBtnReset) return;
    _mgBtnReset->OnClick.Clear();
    _reset = _mgBtnReset->OnClick.Listen(std::move(reset));
}

void MGPanelController::SetMgInfo(const std::string& infoKey) {
    // "mg_vanes_stage_2" stands in the game's own table, "games/vanes", as "info_stage_2"; older games share one. One
    // text may do for all stages.
    const std::size_t end = std::min(infoKey.rfind("_stage_"), infoKey.size()), begin = infoKey.find('_') + 1;
    const std::string own = "games/" + infoKey.substr(begin, end - begin), stage = infoKey.substr(end);
    const bool isOwn = Strings::Get().HasTable(own);
    const std::string table = isOwn ? own : "Mg_info", plain = isOwn ? "info" : infoKey.substr(0, end);
    const bool isForAll = !Strings::Get().Has(table, plain + stage) && Strings::Get().Has(table, plain);
    SetLocalizedMgInfo(LocalizationController::GetLocalizedString(table, isForAll ? plain : plain + stage));
}

void MGPanelController::SetLocalizedMgInfo(const std::string& localizedText) {
    if (_mgInfo) _mgInfo->SetText(localizedText);
}

void MGPanelController::ChangeMgInfo(const std::string& newMgInfo) {
    constexpr float FadeSeconds = 0.3f;
    if (!_mgInfo) return;
    Tween::KillAllOf(_mgInfo);
    Tween::Fade(_mgInfo, 0, FadeSeconds).OnComplete([self = Ref<MGPanelController>(this), newMgInfo] {
        if (!self) return;
        self->SetMgInfo(newMgInfo);
        Tween::Fade(self->_mgInfo, 1, FadeSeconds);
    });
}

// ---- coming and going

void MGPanelController::Show(std::function<void()> onComplete) {
    UIController::Show(ThenSwitchButtons(true, std::move(onComplete)));
}

void MGPanelController::Hide(std::function<void()> onComplete) {
    if (Object().IsActiveInHierarchy())
        UIController::Hide(ThenSwitchButtons(false, std::move(onComplete)));
    else if (onComplete)
        onComplete();
}

void MGPanelController::HideImmediately() {
    UIController::HideImmediately();
    Object().SetLocalPosition({0, static_cast<float>(_hiddenPosition)});
    ThenSwitchButtons(false, {})();
    Object().SetActive(false);
}

Routine MGPanelController::Show(bool state, std::function<void()> onComplete) {
    InputLock::Token lock = InputLock::Get().Take(this);
    if (state) {
        ShowWhetherSkipIsOn();
        if (PlayerInfo::IsStory() && _isSkipSettingOn) StartCharging();
    }
    co_await MovePanelOnYAxis(state ? 0 : _hiddenPosition);
    Object().SetActive(state);
    lock.Release();
    if (onComplete) onComplete();
}

// The panel is switched off by then, so the interface does the waiting.
std::function<void()> MGPanelController::ThenSwitchButtons(bool isShown, std::function<void()> onComplete) {
    return [self = Ref<MGPanelController>(this), isShown, onComplete] {
        if (self && InterfaceController::Instance)
            InterfaceController::Instance->StartRoutine(SetSkipHintButton(self, isShown, onComplete));
    };
}

Routine MGPanelController::SetSkipHintButton(Ref<MGPanelController> panel, bool isShown,
                                             std::function<void()> onComplete) {
    if (isShown) {
        if (PlayerInfo::IsStory()) SetActive(panel->_skip, true);
        SetActive(panel->_hint, false);
    } else {
        co_await Until([] { return !SkipHintTimerManager::IsSkipPressedAnimationPlaying(); });
        if (panel) SetActive(panel->_skip, false);
        if (panel) SetActive(panel->_hint, true);
    }
    if (onComplete) onComplete();
}

// ---- skipping

void MGPanelController::PerformSkip() {
    if (!IsSkipOn()) return Explain("skipDisabledText");
    if (!SkipHintTimerManager::IsSkipLoaded()) return Explain("skipHintChargingText");
    if (_refusesSkip && _refusesSkip()) return;
    if (PlayerInfo::Instance && !PlayerInfo::Instance->ActiveZone())
        AudioSystem::PlayEffectSound(CommonSounds::skip_mg);
    SkipHintTimerManager::PlayPressedButtonClip(true);
    ObelGetMoneyManager::BreakTrackMgTime();
    TutorialCanvas::FindOut("MGSkipResetTutorial");
    if (_skipListener) _skipListener();
}

void MGPanelController::StartCharging() {
    _runningTimerCoroutine.Stop();
    _runningTimerCoroutine = StartRoutine(SkipHintTimerManager::SkipTimer());
}

void MGPanelController::ShowWhetherSkipIsOn() {
    SetActive(_skipAnimationObject, _isSkipSettingOn);
    SetActive(_skipHardmodeObject, !_isSkipSettingOn);
}

void MGPanelController::Subscribe() {
    if (Settings::Instance)
        Settings::Instance->OnGameModeSettingsChanged.Add(this, &MGPanelController::OnSettingsChange);
}

void MGPanelController::UnSubscribe() {
    if (Settings::Instance)
        Settings::Instance->OnGameModeSettingsChanged.Remove(this, &MGPanelController::OnSettingsChange);
}

void MGPanelController::OnSettingsChange() {
    const bool wasOn = std::exchange(_isSkipSettingOn, IsSkipOn());
    if (wasOn == _isSkipSettingOn) return;
    ShowWhetherSkipIsOn();
    if (!_isSkipSettingOn) {
        SkipHintTimerManager::HandleAdditionalChargeAnimation(true, false);
        _runningTimerCoroutine.Stop();
    } else if (Object().IsActiveInHierarchy()) {
        StartCharging();
    }
}

REGISTER_COMPONENT(MGPanelController);
