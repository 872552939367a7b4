#include "core/options/options_script.h"

#include "core/camera_controller.h"
#include "core/options/options_sounds.h"
#include "core/scene_transition.h"
#include "engine/drawing/screen.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"

void OptionsScript::OnCreated() {
    OptionsScreen::OnCreated();
    if (_buttonOk) _buttonOk->OnClick.Add(this, &OptionsScreen::OnCloseClick);
    if (_buttonGameMode) _buttonGameMode->OnClick.Add(this, &OptionsScreen::OpenGameModeSettings);
    if (_buttonCredits) _buttonCredits->OnClick.Add(this, &OptionsScreen::OnCreditsClick);
    if (auto* menu = _buttonMenu ? _buttonMenu->Get<Button>() : nullptr)
        menu->OnClick.Add(this, &OptionsScreen::OnMenuClick);
    if (_gammaSlider) _gammaSlider->OnValueChanged.Add(this, &OptionsScript::OnGammaChanged);
}

void OptionsScript::OnEnabled() {
    OptionsScreen::OnEnabled();
    if (!_otherSettings) return;
    if (_gammaSlider) _gammaSlider->SetValueWithoutNotify(static_cast<float>(_otherSettings->Gamma));
    if (_fullScreenToggle) _fullScreenToggle->SetOn(_otherSettings->FullScreen);
    if (_wideScreenToggle) _wideScreenToggle->SetOn(_otherSettings->WideScreen);
    if (_customIconsToggle) _customIconsToggle->SetOn(_otherSettings->CustomIcons);
    if (_specialEffectsToggle) _specialEffectsToggle->SetOn(_otherSettings->SpecialEffects);
}

bool OptionsScript::PausesGame() const { return SceneTransition::CurrentSceneName() != "MainMenuPort"; }

// ---- looks

void OptionsScript::OnGammaChanged(float value) {
    if (_otherSettings) _otherSettings->Gamma = static_cast<int>(value);
    Screen::Get().SetBrightness(Settings::BrightnessOf(static_cast<int>(value)));
}

void OptionsScript::OnFullScreenChanged(bool value) {
    if (_otherSettings) _otherSettings->FullScreen = value;
    if (_fullScreenToggle) _fullScreenToggle->SetOnWithoutNotify(value);
    Screen::Get().SetFull(value);
}

void OptionsScript::OnWideScreenChanged(bool value) {
    if (_otherSettings) _otherSettings->WideScreen = value;
    if (CameraController::Instance) CameraController::Instance->SetScreenResolution(value);
}

void OptionsScript::OnCustomIconsChanged(bool value) {
    if (!_otherSettings || _otherSettings->CustomIcons == value) return;
    _otherSettings->CustomIcons = value;
    Settings::Instance->OptionsChanged(_otherSettings, _soundSettings);  // the cursor follows at once
}

void OptionsScript::OnSpecialEffectsChanged(bool value) {
    if (_otherSettings) _otherSettings->SpecialEffects = value;
}

REGISTER_COMPONENT(OptionsScript);
