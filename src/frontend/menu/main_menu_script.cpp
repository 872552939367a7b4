#include "frontend/menu/main_menu_script_port.h"

#include "core/analytics.h"
#include "core/game_systems_manager.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/sound/audio_system.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "frontend/menu/play_choice_script.h"
#include "frontend/menu/player_windows_controller.h"
#include "frontend/menu/pre_intro_player.h"
#include "guide/strategy_guide_controller.h"
#include "interface/interface_controller.h"

void MainMenuScriptPort::OnCreated() {
    StaticInstance::OnCreated();
    _playButton->OnClick.Add(this, &MainMenuScriptPort::OnPlayButtonPressed);
    _bonusContentButton->OnClick.Add(this, &MainMenuScriptPort::OpenBonusContent);
    _optionsButton->OnClick.Add(this, &MainMenuScriptPort::OpenOptions);
    _guideButton->OnClick.Add(this, &MainMenuScriptPort::OpenGuide);
    _playerNameButton->OnClick.Add(this, &MainMenuScriptPort::OpenSelectPlayerWindow);
    _quitGameButton->OnClick.Add(this, &MainMenuScriptPort::AskToQuit);
}

void MainMenuScriptPort::OnStarted() {
    playerWindowsController->Init();
    _playChoice->Init();
    if (s_isPreintroPlayed || !_preintroPlayer)
        OnPreIntroCompleted();
    else
        _preintroPlayer->PlayVideo([this] { OnPreIntroCompleted(); });
}

void MainMenuScriptPort::OnPreIntroCompleted() {
    s_isPreintroPlayed = true;
    SetMenuSoundsActive();
    playerWindowsController->AwaitName();
}

void MainMenuScriptPort::SetMenuSoundsActive() {
    if (!AudioSystem::Instance) return;
    AudioSystem::Instance->PlayEnvironmentSound(AudioSystem::Instance->FindClip(CommonSounds::main_menu_env), true);
    AudioSystem::Instance->PlayMusic(AudioSystem::Instance->FindClip(CommonSounds::main_menu_music), true);
}

void MainMenuScriptPort::OnPlayButtonPressed() {
    PlayerInfo& player = *PlayerInfo::Instance;
    player.IsStoryMode = true;
    const bool isNew = !SaverAdapter::HasKey(player.CurrentSceneKey(), LevelMode::standart);
    if (isNew && !PlayerInfo::IsBonusLevelAvailable()) {
        PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
        Settings::Instance->ShowOptions(false, true);  // choosing how to play begins the game
    } else {
        _playChoice->Show({});
    }
    Analytics::Report("PlayDown");
}

void MainMenuScriptPort::OpenBonusContent() {
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::none);
    PlayGame();
}

void MainMenuScriptPort::OpenOptions() { Settings::Instance->ShowOptions(false, false); }

void MainMenuScriptPort::OpenGuide() {
    const Ref<IGameSystem>& guide = GameSystemsManager::Instance->StrategyGuide();
    dynamic_cast<StrategyGuide::StrategyGuideController&>(*guide).Open();
}

void MainMenuScriptPort::OpenSelectPlayerWindow() { playerWindowsController->SetChoosePlayerWindowState(true); }

void MainMenuScriptPort::PlayGame() { SceneTransition::SwitchToScene("InitializationScene"); }

void MainMenuScriptPort::AskToQuit() {
    InterfaceController::OpenMessageWindow(
        LocalizationController::GetLocalizedString("Menu", "Quit question"), false,
        [] {
            InterfaceController::CloseMessageWindow();
            Input::Get().WantQuit();
        },
        [] { InterfaceController::CloseMessageWindow(); });
}

REGISTER_COMPONENT(MainMenuScriptPort);
