#pragma once

#include "core/options/options_screen.h"

class UiRect;

// The options on a phone: a panel that slides in from the right.
class OptionsScriptPort final : public OptionsScreen {
    BOOST_DESCRIBE_CLASS(OptionsScriptPort, (OptionsScreen),
                         (TurnSounds, OnTermsOfUseClick, OnPrivacyPolicyClick, OnSoundClick, OnSoundClose,
                          OnSupportClick),
                         (), (_settingsSound, _termsOfUse, _privacyPolicy, _support, _buildVersion))

public:
    void CloseSettings(std::function<void()> onComplete) override;

    void TurnSounds(bool isOn);
    void OnSoundClick();  // opens the volumes
    void OnSoundClose();
    void OnTermsOfUseClick();
    void OnPrivacyPolicyClick();
    void OnSupportClick();

protected:
    void OnEnabled() override;

private:
    Ref<SceneObject> _settingsSound;
    std::string _termsOfUse, _privacyPolicy;  // links
    std::string _support;                     // a mail address
    Ref<Text> _buildVersion;
    Tween _slide;
};
