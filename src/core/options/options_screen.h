#pragma once

#include "core/options/a_options_script.h"
#include "core/settings.h"
#include "engine/animation/tween.h"

class CanvasGroup;
class OptionsSoundsScript;
class Slider;
class Text;
class Toggle;

// What all options screens share: the volumes, the picture, the way to the menu and to the credits, and how they come
// and go. The game stands still meanwhile.
class OptionsScreen : public AOptionsScript {
    BOOST_DESCRIBE_CLASS(OptionsScreen, (AOptionsScript),
                         (OpenGameModeSettings, OnMenuClick, OnCreditsClick, OnCloseClick, OnFullScreenChanged,
                          OnWideScreenChanged),
                         (),
                         (_gameModeSettings, _gameModeText, _optionsRootGO, _buttonMenu, _passedOptionsSoundsScript,
                          _settingsGroup, _musicVolumeSlider, _effectsVolumeSlider, _environmentVolumeSlider,
                          _voiceVolumeSlider, _gammaSlider, _fullScreenToggle, _wideScreenToggle))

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

    void OnGammaChanged(float value);
    void OnFullScreenChanged(bool value) override;
    void OnWideScreenChanged(bool value);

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
    Ref<Slider> _gammaSlider;
    Ref<Toggle> _fullScreenToggle, _wideScreenToggle;

    std::shared_ptr<OtherSettings> _otherSettings;
    std::shared_ptr<SoundSettings> _soundSettings;

private:
    void OnLeaving();
    void OnMusicVolumeChanged(float value) { SetVolume(0, value); }
    void OnEffectsVolumeChanged(float value) { SetVolume(1, value); }
    void OnEnvironmentVolumeChanged(float value) { SetVolume(2, value); }
    void OnVoiceVolumeChanged(float value) { SetVolume(3, value); }
    void ShowPicture();

    Tween _fade;
    bool _isClosing = false;
};
