#pragma once

#include "core/options/options_screen.h"

class UiRect;

// The options on a phone: a panel that slides in from the right.
class OptionsScriptPort final : public OptionsScreen {
    BOOST_DESCRIBE_CLASS(OptionsScriptPort, (OptionsScreen),
                         (TurnSounds, OnSoundClick, OnSoundClose, OnPictureClick, CloseWindows, OnSupportClick), (),
                         (_settingsSound, _settingsPicture, _support, _supportButton, _buildVersion))

public:
    void CloseSettings(std::function<void()> onComplete) override;

    void TurnSounds(bool isOn);
    void OnSoundClick();  // opens the volumes
    void OnSoundClose();
    void OnPictureClick();
    void CloseWindows();  // what lies beside the panel; there is room for one
    void OnSupportClick();

protected:
    void OnEnabled() override;

private:
    Ref<SceneObject> _settingsSound, _settingsPicture;
    std::string _support;  // a mail address; without one nobody can write
    Ref<SceneObject> _supportButton;
    Ref<Text> _buildVersion;
    Tween _slide;
};
