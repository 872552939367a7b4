#include "core/options/options_script.h"

#include "core/options/options_sounds.h"
#include "core/scene_transition.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/toggle.h"

void OptionsScript::OnCreated() {
    OptionsScreen::OnCreated();
    if (_buttonOk) _buttonOk->OnClick.Add(this, &OptionsScreen::OnCloseClick);
    if (_buttonGameMode) _buttonGameMode->OnClick.Add(this, &OptionsScreen::OpenGameModeSettings);
    if (_buttonCredits) _buttonCredits->OnClick.Add(this, &OptionsScreen::OnCreditsClick);
    if (auto* menu = _buttonMenu ? _buttonMenu->Get<Button>() : nullptr)
        menu->OnClick.Add(this, &OptionsScreen::OnMenuClick);
}

void OptionsScript::OnEnabled() {
    OptionsScreen::OnEnabled();
    if (!_otherSettings) return;
    if (_customIconsToggle) _customIconsToggle->SetOn(_otherSettings->CustomIcons);
    if (_specialEffectsToggle) _specialEffectsToggle->SetOn(_otherSettings->SpecialEffects);
}

bool OptionsScript::PausesGame() const { return SceneTransition::CurrentSceneName() != "MainMenuPort"; }

// ---- looks

void OptionsScript::OnCustomIconsChanged(bool value) {
    if (!_otherSettings || _otherSettings->CustomIcons == value) return;
    _otherSettings->CustomIcons = value;
    Settings::Instance->OptionsChanged(_otherSettings, _soundSettings);  // the cursor follows at once
}

void OptionsScript::OnSpecialEffectsChanged(bool value) {
    if (_otherSettings) _otherSettings->SpecialEffects = value;
}

REGISTER_COMPONENT(OptionsScript);
