#pragma once

#include "core/options/a_options_script.h"
#include "core/settings.h"
#include "engine/animation/tween.h"
#include "engine/reflection/bound_event.h"

class CanvasGroup;
class OptionsSoundsScript;
class Slider;
class Text;

// What all options screens share: the volumes, the ways to the menu, to the credits and to whoever made the game, and
// how they come and go. The game stands still meanwhile.
class OptionsScreen : public AOptionsScript {
    BOOST_DESCRIBE_CLASS(OptionsScreen, (AOptionsScript),
                         (CloseSettings, OpenGameModeSettings, OnMenuClick, OnCreditsClick, OnCloseClick,
                          OnTermsOfUseClick, OnPrivacyPolicyClick, OnSupportClick),
                         (),
                         (_gameModeSettings, _gameModeText, _optionsRootGO, _buttonMenu, _passedOptionsSoundsScript,
                          _settingsGroup, _musicVolumeSlider, _effectsVolumeSlider, _environmentVolumeSlider,
                          _voiceVolumeSlider, _termsOfUse, _privacyPolicy, _onOwnTerms, _onOwnPrivacy, _support,
                          _supportButton, _buildVersion))

public:
    static constexpr float FadeTime = 0.3f;
    static inline std::string SceneBeforeCredits;  // the credits lead back there; empty at the end of the story
    static float ConvertAudioVolume(int volume) { return static_cast<float>(volume) / 100; }

    void OpenFirstTime() override;
    void CloseSettings(std::function<void()> onComplete) override;
    void SetGamemode() override;

    virtual void OpenGameModeSettings();
    void OnMenuClick();
    void OnCreditsClick();
    void OnCloseClick();
    void OnTermsOfUseClick();
    void OnPrivacyPolicyClick();
    void OnSupportClick();

protected:
    void OnCreated() override;
    void OnEnabled() override;

    void SetVolume(int channel, float value);  // music, effects, environment, voice
    void ShowVolumes();
    virtual bool PausesGame() const { return true; }

    Ref<SceneObject> _gameModeSettings;
    Ref<Text> _gameModeText;
    Ref<SceneObject> _optionsRootGO;  // the panel, hidden while a game mode is chosen
    Ref<SceneObject> _buttonMenu;
    Ref<OptionsSoundsScript> _passedOptionsSoundsScript;
    Ref<CanvasGroup> _settingsGroup;
    Ref<Slider> _musicVolumeSlider, _effectsVolumeSlider, _environmentVolumeSlider, _voiceVolumeSlider;

    std::shared_ptr<OtherSettings> _otherSettings;
    std::shared_ptr<SoundSettings> _soundSettings;

private:
    void OnLeaving();
    void OnMusicVolumeChanged(float value) { SetVolume(0, value); }
    void OnEffectsVolumeChanged(float value) { SetVolume(1, value); }
    void OnEnvironmentVolumeChanged(float value) { SetVolume(2, value); }
    void OnVoiceVolumeChanged(float value) { SetVolume(3, value); }

    std::string _termsOfUse, _privacyPolicy;  // links
    BoundEvent<> _onOwnTerms, _onOwnPrivacy;  // without a link: they stand in the game itself
    std::string _support;                     // a mail address; without one nobody can write
    Ref<SceneObject> _supportButton;
    Ref<Text> _buildVersion;

    Tween _fade;
    bool _isClosing = false;
};
