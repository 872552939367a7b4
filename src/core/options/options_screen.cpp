#include "core/options/options_screen.h"

#include "core/application.h"
#include "core/build_data.h"
#include "core/game_mode_settings.h"
#include "core/localization.h"
#include "core/options/options_script.h"
#include "core/options/options_sounds.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/base/package.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/ports/ports.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"

#include <array>

namespace {

constexpr std::array GameModeTexts = {"gamemode_casual", "gamemode_advanced", "gamemode_hardcore", "gamemode_custom"};
constexpr std::array Volumes = {&SoundSettings::MusicVolume, &SoundSettings::EffectsVolume,
                                &SoundSettings::EnvironmentVolume, &SoundSettings::VoiceVolume};
constexpr std::array Channels = {&AudioSystem::AudioMusicVolume, &AudioSystem::AudioEffectsVolume,
                                 &AudioSystem::AudioEnvironmentVolume, &AudioSystem::AudioVoiceVolume};

void Open(const std::string& link) { Ports::Get().links->Open(link); }

// So that it can stand in an address.
std::string Escaped(const std::string& text) {
    constexpr char Digits[] = "0123456789ABCDEF";
    std::string escaped;
    for (const unsigned char c : text)
        escaped += std::isalnum(c) ? std::string(1, c) : std::string{'%', Digits[c / 16], Digits[c % 16]};
    return escaped;
}

}  // namespace

void OptionsScreen::OnCreated() {
    const auto listen = [this](const Ref<Slider>& slider, void (OptionsScreen::*handler)(float)) {
        if (slider) slider->OnValueChanged.Add(this, handler);
    };
    listen(_musicVolumeSlider, &OptionsScreen::OnMusicVolumeChanged);
    listen(_effectsVolumeSlider, &OptionsScreen::OnEffectsVolumeChanged);
    listen(_environmentVolumeSlider, &OptionsScreen::OnEnvironmentVolumeChanged);
    listen(_voiceVolumeSlider, &OptionsScreen::OnVoiceVolumeChanged);
    SceneTransition::OnLeaving.Add(this, &OptionsScreen::OnLeaving);
}

// ---- coming and going

void OptionsScreen::OnEnabled() {
    _isClosing = false;
    if (PausesGame()) TimeManager::SetPause(true);
    SetGamemode();
    if (Settings::Instance) {
        _otherSettings = Settings::Instance->OtherSettingsCurrent();
        _soundSettings = Settings::Instance->SoundSettingsCurrent();
        ShowVolumes();
    }
    if (_buildVersion) _buildVersion->SetText(Application::Version() + " | " + BuildData::Instance().BuildNumber);
    if (_supportButton) _supportButton->SetActive(!_support.empty());
    if (_buttonMenu) _buttonMenu->SetActive(SceneTransition::CurrentSceneName() != "MainMenuPort");
    if (!_settingsGroup) return;
    _settingsGroup->SetAlpha(0);
    _settingsGroup->SetInteractable(true);
    _fade.Kill();
    _fade = Tween::Fade(_settingsGroup, 1, FadeTime).Unscaled();
}

// Whoever is choosing a game mode goes on with that first.
void OptionsScreen::OnCloseClick() {
    if (!_optionsRootGO || _optionsRootGO->IsActive()) CloseSettings({});
}

void OptionsScreen::CloseSettings(std::function<void()> onComplete) {
    _isClosing = true;
    if (Settings::Instance && _soundSettings) Settings::Instance->OptionsChanged(_otherSettings, _soundSettings);
    if (PausesGame()) TimeManager::SetPause(false);
    auto end = [object = Ref<SceneObject>(Object()), lock = InputLock::Get().Take(this),
                onComplete = std::move(onComplete)]() mutable {
        lock.Release();
        object->SetActive(false);
        if (onComplete) onComplete();
    };
    if (!_settingsGroup) return end();
    _settingsGroup->SetInteractable(false);
    _fade.Kill();
    _fade = Tween::Fade(_settingsGroup, 0, FadeTime).Unscaled().OnComplete(end);
}

// The story may lead on while they are open.
void OptionsScreen::OnLeaving() {
    if (Object().IsActiveInHierarchy() && !_isClosing) CloseSettings({});
}

// The game goes on before the player leaves, or the scenes would change without a fade.
void OptionsScreen::OnMenuClick() {
    TimeManager::SetPause(false);
    if (SceneTransition::SwitchToScene("MainMenuPort")) OptionsScript::OnGoToMainMenu();
    CloseSettings({});
}

void OptionsScreen::OnCreditsClick() {
    TimeManager::SetPause(false);
    SceneBeforeCredits = SceneTransition::CurrentSceneName();
    SceneTransition::SwitchToScene(SceneKind::Credits, {}, true);
    CloseSettings({});
}

void OptionsScreen::OnTermsOfUseClick() { _termsOfUse.empty() ? _onOwnTerms() : Open(_termsOfUse); }
void OptionsScreen::OnPrivacyPolicyClick() { _privacyPolicy.empty() ? _onOwnPrivacy() : Open(_privacyPolicy); }
void OptionsScreen::OnSupportClick() {
    Open("mailto:" + _support + "?subject=" + Escaped(std::string(Package::Title) + ": I need help."));
}

// ---- the game mode

void OptionsScreen::SetGamemode() {
    const int mode = std::clamp(SaverAdapter::CommonPlayerGetInt("gamemode"), 0, 3);
    if (_gameModeText)
        _gameModeText->SetText(LocalizationController::GetLocalizedString("Settings", GameModeTexts[mode]));
}

void OptionsScreen::OpenGameModeSettings() {
    if (_optionsRootGO) _optionsRootGO->SetActive(false);
    if (!_gameModeSettings) return;
    _gameModeSettings->SetActive(true);
    if (auto* window = _gameModeSettings->Get<GameModeSettings>()) window->Load();
}

void OptionsScreen::OpenFirstTime() {
    Object().SetActive(true);
    auto* window = _gameModeSettings ? _gameModeSettings->Get<GameModeSettings>() : nullptr;
    if (window) window->OpenFirstTime();
    OpenGameModeSettings();
}

// ---- volumes

void OptionsScreen::ShowVolumes() {
    const std::array sliders = {_musicVolumeSlider, _effectsVolumeSlider, _environmentVolumeSlider, _voiceVolumeSlider};
    for (std::size_t i = 0; i < sliders.size(); ++i) {
        const int volume = (*_soundSettings).*Volumes[i];
        const float loudness = ConvertAudioVolume(volume);
        if (AudioSystem::Instance) (*AudioSystem::Instance).*Channels[i] = loudness;
        if (_passedOptionsSoundsScript) _passedOptionsSoundsScript->SetVolume(static_cast<int>(i), loudness);
        if (!sliders[i]) continue;
        sliders[i]->SetValueWithoutNotify(static_cast<float>(volume));
        if (auto* text = sliders[i]->Object().Get<SliderValueToText>()) text->ShowValue(static_cast<float>(volume));
    }
}

// What sounds already follows, too, or the sea would go on behind the options.
void OptionsScreen::SetVolume(int channel, float value) {
    const int volume = static_cast<int>(value);
    const float loudness = ConvertAudioVolume(volume);
    if (_soundSettings) (*_soundSettings).*Volumes[channel] = volume;
    if (_passedOptionsSoundsScript) _passedOptionsSoundsScript->SetVolume(channel, loudness);
    if (!AudioSystem::Instance) return;
    AudioSystem& audio = *AudioSystem::Instance;
    audio.*Channels[channel] = loudness;
    if (channel == 0) {
        Tween::KillAllOf(&audio.MusicSource());  // it may be coming back after a voice, as loud as it was
        audio.MusicSource().SetVolume(loudness);
    }
    if (channel == 3) audio.VoiceSource().SetVolume(loudness);
    if (channel == 0 || channel == 3) return;
    for (const auto& source : channel == 1 ? audio.EffectSources() : audio.EnvironmentSources())
        if (source) source->SetVolume(loudness);
}
