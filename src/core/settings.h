#pragma once

#include "core/game_system.h"
#include "core/options/a_options_script.h"
#include "core/singleton.h"
#include "engine/base/event.h"

#include <boost/describe/enum.hpp>

#include <map>

// What a game mode switches on: the place in the list is the bit in the save.
enum class BOOLOPTIONS { PLUSITEMS, SPARKLES, ICONCHANGE, TUTORIAL, MAPICONS, TEXTS, HINT, SKIP };
BOOST_DESCRIBE_ENUM(BOOLOPTIONS, PLUSITEMS, SPARKLES, ICONCHANGE, TUTORIAL, MAPICONS, TEXTS, HINT, SKIP)

// Seconds until the hint and the skip button can be used again.
enum class INTOPTIONS { HINTTIME, SKIPTIME };
BOOST_DESCRIBE_ENUM(INTOPTIONS, HINTTIME, SKIPTIME)

enum class Gamemode { Casual, Advanced, Hardcore, Custom };

struct OtherSettings {
    int Gamma = 50;
    bool FullScreen = true, WideScreen = true, CustomIcons = true, SpecialEffects = true;
};

struct SoundSettings {  // 0..100
    int MusicVolume = 50, EffectsVolume = 50, EnvironmentVolume = 50, VoiceVolume = 50;
};

// The player's choices: the options, which all profiles share, and the game mode of the present one.
class Settings final : public StaticInstance<Settings>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(Settings, (StaticInstance<Settings>),
                         (SetGameMode, CloseOptions, GameModeSettingsChanged, InitPlayerSettings), (),
                         (_optionsScript, _optionsScriptPort))

public:
    Event<> OnGoToMainMenu, OnGameModeSettingsChanged, OnOptionsChanged;

    int CurrentGamemode = 0;  // a Gamemode
    std::map<BOOLOPTIONS, bool> BoolGamemodeOptions = {{BOOLOPTIONS::PLUSITEMS, true},  {BOOLOPTIONS::SPARKLES, true},
                                                       {BOOLOPTIONS::ICONCHANGE, true}, {BOOLOPTIONS::TUTORIAL, true},
                                                       {BOOLOPTIONS::MAPICONS, true},   {BOOLOPTIONS::TEXTS, true},
                                                       {BOOLOPTIONS::HINT, true},       {BOOLOPTIONS::SKIP, true}};
    static bool IsCalm() { return Instance && Instance->CurrentGamemode == static_cast<int>(Gamemode::Casual); }
    static bool IsBold() { return Instance && Instance->CurrentGamemode == static_cast<int>(Gamemode::Hardcore); }
    static bool IsOn(BOOLOPTIONS option) { return !Instance || Instance->BoolGamemodeOptions[option]; }
    std::map<INTOPTIONS, int> IntGamemodeOptions = {{INTOPTIONS::HINTTIME, 60}, {INTOPTIONS::SKIPTIME, 60}};

    static float BrightnessOf(int gamma) { return 0.6f + static_cast<float>(gamma) * 0.008f; }  // 50: as drawn

    // The options screen changes the records in place and calls OptionsChanged when it is done.
    const std::shared_ptr<OtherSettings>& OtherSettingsCurrent() const { return _otherSettings; }
    const std::shared_ptr<SoundSettings>& SoundSettingsCurrent() const { return _soundSettings; }
    void OptionsChanged(std::shared_ptr<OtherSettings> otherSettings, std::shared_ptr<SoundSettings> soundSettings);

    void ShowOptions(bool withMenuButton, bool isFirstTime);
    void CloseOptions(std::function<void()> onComplete);
    void SetGameMode();
    void GameModeSettingsChanged() { OnGameModeSettingsChanged(); }
    void InitPlayerSettings();
    void ReadGameMode();  // as the profile has it

    void Initialize() override;

protected:
    void OnCreated() override {}  // counts from Initialize on
    void OnUpdate() override;

private:
    void ReadAll();
    void ReadOptions();
    void SaveOptions() const;
    void ApplyOptions();
    void FollowScreen();
    void TellGoToMainMenu() { OnGoToMainMenu(); }

    AOptionsScript* OptionsScreen() const;  // the open one, or the one to be opened

    Ref<AOptionsScript> _optionsScript, _optionsScriptPort;  // with a mouse, by finger; either may do for both
    std::shared_ptr<OtherSettings> _otherSettings = std::make_shared<OtherSettings>();
    std::shared_ptr<SoundSettings> _soundSettings = std::make_shared<SoundSettings>();
};
