#include "core/options/options_script_port.h"

#include "core/application.h"
#include "core/build_data.h"
#include "core/options/options_sounds.h"
#include "engine/objects/scene_object.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"

void OptionsScriptPort::OnEnabled() {
    OptionsScreen::OnEnabled();
    CloseWindows();
    if (_buildVersion) _buildVersion->SetText(Application::Version() + " | " + BuildData::Instance().BuildNumber);
    if (_supportButton) _supportButton->SetActive(!_support.empty());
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
    CloseWindows();
    if (_settingsSound) _settingsSound->SetActive(true);
}

void OptionsScriptPort::OnSoundClose() {
    if (_settingsSound) _settingsSound->SetActive(false);
}

void OptionsScriptPort::OnPictureClick() {
    CloseWindows();
    if (_settingsPicture) _settingsPicture->SetActive(true);
}

void OptionsScriptPort::CloseWindows() {
    OnSoundClose();
    if (_settingsPicture) _settingsPicture->SetActive(false);
}

void OptionsScriptPort::OnSupportClick() {
    Ports::Get().links->Open("mailto:" + _support + "?subject=The%20Tide%20Clock%3A%20I%20need%20help.");
}

REGISTER_COMPONENT(OptionsScriptPort);
