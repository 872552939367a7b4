#pragma once

#include "core/options/options_screen.h"
#include "engine/base/event.h"

class Button;
class Toggle;

// The options on a computer: all on one panel.
class OptionsScript final : public OptionsScreen {
    BOOST_DESCRIBE_CLASS(OptionsScript, (OptionsScreen), (OnCustomIconsChanged, OnSpecialEffectsChanged), (),
                         (_buttonOk, _buttonGameMode, _buttonCredits, _customIconsToggle, _specialEffectsToggle))

public:
    static inline Event<> OnGoToMainMenu;  // the player leaves the game for the main menu, from wherever

    void OnCustomIconsChanged(bool value);
    void OnSpecialEffectsChanged(bool value);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    bool PausesGame() const override;

private:
    Ref<Button> _buttonOk, _buttonGameMode, _buttonCredits;
    Ref<Toggle> _customIconsToggle, _specialEffectsToggle;
};
