#pragma once

#include "core/options/options_screen.h"

class UiRect;

// The options on a phone: a panel that slides in from the right.
class OptionsScriptPort final : public OptionsScreen {
    BOOST_DESCRIBE_CLASS(OptionsScriptPort, (OptionsScreen), (TurnSounds, OnSoundClick, OnSoundClose), (),
                         (_settingsSound))

public:
    void CloseSettings(std::function<void()> onComplete) override;

    void TurnSounds(bool isOn);
    void OnSoundClick();  // opens the volumes
    void OnSoundClose();
    void OpenGameModeSettings() override;

protected:
    void OnEnabled() override;

private:
    Ref<SceneObject> _settingsSound;
    Tween _slide;
};
