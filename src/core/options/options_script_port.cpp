#include "core/options/options_script_port.h"

#include "core/options/options_sounds.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"

void OptionsScriptPort::OnEnabled() {
    OptionsScreen::OnEnabled();
    OnSoundClose();
    auto* panel = _optionsRootGO ? _optionsRootGO->Get<UiRect>() : nullptr;
    if (!panel) return;
    panel->SetAnchoredPosition({panel->Size().x, panel->AnchoredPosition().y});
    _slide.Kill();
    _slide = Tween::MoveAnchored(panel, {0, panel->AnchoredPosition().y}, FadeTime).Unscaled();
}

void OptionsScriptPort::CloseSettings(std::function<void()> onComplete) {
    OptionsScreen::CloseSettings(std::move(onComplete));
    auto* panel = _optionsRootGO ? _optionsRootGO->Get<UiRect>() : nullptr;
    if (!panel) return;
    _slide.Kill();
    _slide = Tween::MoveAnchored(panel, {panel->Size().x, panel->AnchoredPosition().y}, FadeTime);
}

// ---- sounds

void OptionsScriptPort::TurnSounds(bool isOn) {
    for (int channel = 0; channel < 4; ++channel) SetVolume(channel, isOn ? 50 : 0);
    ShowVolumes();
}

void OptionsScriptPort::OnSoundClick() {
    if (_settingsSound) _settingsSound->SetActive(true);
}

void OptionsScriptPort::OnSoundClose() {
    if (_settingsSound) _settingsSound->SetActive(false);
}

// There is room for one window beside the panel.
void OptionsScriptPort::OpenGameModeSettings() {
    OnSoundClose();
    OptionsScreen::OpenGameModeSettings();
}

REGISTER_COMPONENT(OptionsScriptPort);
