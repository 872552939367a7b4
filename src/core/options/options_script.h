#pragma once

#include "core/options/options_screen.h"
#include "engine/base/event.h"

class Button;
class Toggle;

// The options on a computer: all on one panel, and what only a computer has.
class OptionsScript final : public OptionsScreen {
    BOOST_DESCRIBE_CLASS(OptionsScript, (OptionsScreen),
                         (OnFullScreenChanged, OnWideScreenChanged, OnCustomIconsChanged, OnSpecialEffectsChanged), (),
                         (_buttonOk, _buttonGameMode, _buttonCredits, _gammaSlider, _fullScreenToggle,
                          _wideScreenToggle, _customIconsToggle, _specialEffectsToggle))

public:
    static inline Event<> OnGoToMainMenu;  // the player leaves the game for the main menu, from wherever

    void OnGammaChanged(float value);
    void OnFullScreenChanged(bool value) override;
    void OnWideScreenChanged(bool value);
    void OnCustomIconsChanged(bool value);
    void OnSpecialEffectsChanged(bool value);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    bool PausesGame() const override;

private:
    Ref<Button> _buttonOk, _buttonGameMode, _buttonCredits;
    Ref<Slider> _gammaSlider;
    Ref<Toggle> _fullScreenToggle, _wideScreenToggle, _customIconsToggle, _specialEffectsToggle;
};
