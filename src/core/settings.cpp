/*
 * Keeps the game mode and the options in memory, reads and writes them through SaverAdapter, and
 * applies them to the screen and the camera. Initialize reads them once and then listens for
 * another player or another window size. New options come in through OptionsChanged, which stores
 * them and tells the listeners. The options screen is looked up anew for each request, as there
 * may be two of them.
 */
#include "core/settings.h"

#include "core/bits.h"
#include "core/camera_controller.h"
#include "core/options/options_script.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

// The options that are either on or off share one number: their place here is their bit.
constexpr bool OtherSettings::*Flags[] = {&OtherSettings::FullScreen, &OtherSettings::WideScreen,
                                          &OtherSettings::CustomIcons, &OtherSettings::SpecialEffects};
// Each volume has a key of its own, so their order is free. That of Flags isn't: another order
// would read old saves as other options.
constexpr std::pair<const char*, int SoundSettings::*> Volumes[] = {
    {"_MusicVolume", &SoundSettings::MusicVolume},
    {"_EffectsVolume", &SoundSettings::EffectsVolume},
    {"_EnvironmentVolume", &SoundSettings::EnvironmentVolume},
    {"_VoiceVolume", &SoundSettings::VoiceVolume}};

// A key that was never saved gives 50, and values out of range are pulled in: 130 becomes 100.
int Percentage(const std::string& key) { return std::clamp(SaverAdapter::CommonGetInt(key, 50), 0, 100); }

constexpr float WideFrom = 1195 / 768.0f;  // half way between the two designs

}  // namespace

void Settings::Initialize() {
    // A second one leaves before it listens to anything, so the first stays the only one that
    // answers.
    if (Instance && Instance != this) return World::Get().Destroy(Object());
    Instance = this;
    OptionsScript::OnGoToMainMenu.Add(this, &Settings::TellGoToMainMenu);
    // Without a player only the options are read; the game mode follows when OnPlayerChanged calls
    // ReadAll.
    if (PlayerInfo::Instance)
        ReadAll();
    else
        ReadOptions();
    PlayerInfo::OnPlayerChanged.Add(this, &Settings::ReadAll);
    Screen::Get().OnResized.Add(this, &Settings::FollowScreen);
    // Set last, because OnUpdate uses _otherSettings without a check, and only reading the options
    // fills it.
    _isInitialized = true;
}

void Settings::ReadAll() {
    ReadGameMode();
    ReadOptions();
}

void Settings::ReadGameMode() {
    CurrentGamemode = SaverAdapter::CommonPlayerGetInt("gamemode");
    // This one key decides for all: if it is there, the other values are taken from the save, too.
    if (SaverAdapter::CommonPlayerHasKey("gamemode")) {
        for (auto& [option, seconds] : IntGamemodeOptions)
            seconds = SaverAdapter::CommonPlayerGetInt("intOptions" + std::to_string(static_cast<int>(option)));
        const int mask = SaverAdapter::CommonPlayerGetInt("boolOptions");
        for (auto& [option, isOn] : BoolGamemodeOptions)
            isOn = BitOperations::Contains(mask, Bits::GetBit(static_cast<int>(option)));
    } else {  // nothing of whoever played before
        for (auto& [option, seconds] : IntGamemodeOptions) seconds = 60;
        for (auto& [option, isOn] : BoolGamemodeOptions) isOn = true;
    }
    OnGameModeSettingsChanged();
}

void Settings::InitPlayerSettings() {
    ReadGameMode();
    OnOptionsChanged();
}

// ---- options

void Settings::ReadOptions() {
    // Filled as new objects, so whoever still holds the former ones doesn't see them half read.
    auto others = std::make_shared<OtherSettings>();
    auto sounds = std::make_shared<SoundSettings>();
    if (SaverAdapter::CommonHasKey("_OtherOptions")) {
        const int mask = SaverAdapter::CommonGetInt("_OtherOptions");
        for (int i = 0; i < std::ssize(Flags); ++i)
            (*others).*Flags[i] = BitOperations::Contains(mask, Bits::GetBit(i));
        others->Gamma = Percentage("_Gamma");
        for (const auto& [key, volume] : Volumes) (*sounds).*volume = Percentage(key);
        _otherSettings = std::move(others);
        _soundSettings = std::move(sounds);
        OnOptionsChanged();
    } else {
        // Nothing saved yet: the defaults go the way of a change, which also saves them if there
        // is a player.
        OptionsChanged(std::move(others), std::move(sounds));
    }
    // The saved WideScreen lasts only until here, as FollowScreen replaces it with what the shape
    // of the screen says.
    ApplyOptions();
}

void Settings::ApplyOptions() {
    Screen::Get().SetFull(_otherSettings->FullScreen);
    Screen::Get().SetBrightness(BrightnessOf(_otherSettings->Gamma));
    FollowScreen();
}

// A window may be pulled into another shape at any time.
void Settings::FollowScreen() {
    if (!_otherSettings) return;
    // 1920x1080 is about 1.78 and counts as wide, 1024x768 is 1.33 and doesn't; the limit is about
    // 1.56.
    _otherSettings->WideScreen = Screen::Get().Aspect() >= WideFrom;
    if (CameraController::Instance) CameraController::Instance->SetScreenResolution(_otherSettings->WideScreen);
}

void Settings::OptionsChanged(std::shared_ptr<OtherSettings> otherSettings,
                              std::shared_ptr<SoundSettings> soundSettings) {
    _otherSettings = std::move(otherSettings);
    _soundSettings = std::move(soundSettings);
    // Without a player the new options hold in memory only.
    if (PlayerInfo::Instance) SaveOptions();
    OnOptionsChanged();
}

void Settings::SaveOptions() const {
    int mask = 0;
    for (int i = 0; i < std::ssize(Flags); ++i)
        if ((*_otherSettings).*Flags[i]) mask = BitOperations::Add(mask, Bits::GetBit(i));
    SaverAdapter::CommonSetInt("_OtherOptions", mask);
    SaverAdapter::CommonSetInt("_Gamma", _otherSettings->Gamma);
    for (const auto& [key, volume] : Volumes) SaverAdapter::CommonSetInt(key, (*_soundSettings).*volume);
    SaverAdapter::CommonSave();
}

void Settings::OnUpdate() {
    if (!_isInitialized || !Input::Get().WasAltEnterPressed()) return;
    // Changed in place and past OptionsChanged: only the options screen is told, and
    // OnOptionsChanged isn't raised.
    _otherSettings->FullScreen = !_otherSettings->FullScreen;
    Screen::Get().SetFull(_otherSettings->FullScreen);
    if (AOptionsScript* screen = OptionsScreen()) screen->OnFullScreenChanged(_otherSettings->FullScreen);
    SaveOptions();
}

// ---- the options screen

AOptionsScript* Settings::OptionsScreen() const {
    // An open screen comes first, so that a change between touch and mouse doesn't send the calls
    // to the other one.
    for (const auto& screen : {_optionsScript, _optionsScriptPort})
        if (screen && screen->Object().IsActive()) return screen.Get();
    // With none open, the second is taken for touch or if it is the only one. The result is null
    // if there is neither, so callers check it.
    const bool isForFingers = _optionsScriptPort && (!_optionsScript || Input::Get().IsTouch());
    return (isForFingers ? _optionsScriptPort : _optionsScript).Get();
}

void Settings::ShowOptions(bool /*withMenuButton*/, bool isFirstTime) {
    AOptionsScript* screen = OptionsScreen();
    if (!screen) return;
    // From now on OptionsScreen finds this one open, so CloseOptions and SetGameMode reach the
    // same screen.
    screen->Object().SetActive(true);
    if (isFirstTime) screen->OpenFirstTime();
}

void Settings::CloseOptions(std::function<void()> onComplete) {
    if (AOptionsScript* screen = OptionsScreen()) screen->CloseSettings(std::move(onComplete));
}

void Settings::SetGameMode() {
    if (AOptionsScript* screen = OptionsScreen()) screen->SetGamemode();
}

REGISTER_COMPONENT(Settings);
