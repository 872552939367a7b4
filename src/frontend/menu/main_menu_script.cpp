#include "frontend/menu/main_menu_script.h"

#include "core/analytics.h"
#include "core/desktop.h"
#include "core/editions.h"
#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "frontend/menu/menu_text.h"
#include "frontend/menu/more_games.h"
#include "frontend/menu/play_choice_script.h"
#include "frontend/menu/player_windows_controller.h"
#include "frontend/menu/pre_intro_player.h"
#include "guide/strategy_guide_controller.h"
#include "interface/interface_controller.h"

void AMainMenuScript::OnCreated() {
    StaticInstance::OnCreated();
    SubscribeButtons();
}

void AMainMenuScript::SubscribeButtons() {
    _playButton->OnClick.Add(this, &AMainMenuScript::OnPlayButtonPressed);
    _bonusContentButton->OnClick.Add(this, &AMainMenuScript::OpenBonusContent);
    _optionsButton->OnClick.Add(this, &AMainMenuScript::OpenOptions);
    _playerNameButton->OnClick.Add(this, &AMainMenuScript::OpenSelectPlayerWindow);
}

void AMainMenuScript::OnStarted() {
    playerWindowsController->Init();
    _playChoice->Init();
    if (s_isPreintroPlayed || !_preintroPlayer)
        OnPreIntroCompleted();
    else
        _preintroPlayer->PlayVideo([this] { OnPreIntroCompleted(); });
}

void AMainMenuScript::OnPreIntroCompleted() {
    s_isPreintroPlayed = true;
    if (_preintroPlayer) _preintroPlayer->Object().SetActive(false);
    SetMenuSoundsActive();
    playerWindowsController->AwaitName();
}

void AMainMenuScript::SetMenuSoundsActive() {
    if (!AudioSystem::Instance) return;
    AudioSystem::Instance->PlayEnvironmentSound(AudioSystem::Instance->FindClip(CommonSounds::main_menu_env), true);
    AudioSystem::Instance->PlayMusic(AudioSystem::Instance->FindClip(CommonSounds::main_menu_music), true);
}

void AMainMenuScript::OnPlayButtonPressed() {
    PlayerInfo& player = *PlayerInfo::Instance;
    player.IsStoryMode = true;
    const bool isNew = !SaverAdapter::HasKey(player.CurrentSceneKey(), LevelMode::standart);
    if (isNew && !PlayerInfo::IsBonusLevelAvailable()) {
        PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
        Settings::Instance->ShowOptions(false, true);  // choosing how to play begins the game
    } else {
        _playChoice->Show({});
    }
}

void AMainMenuScript::OpenBonusContent() {
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::none);
    PlayGame();
}

void AMainMenuScript::OpenOptions() { Settings::Instance->ShowOptions(false, false); }

void AMainMenuScript::OpenGuide() {
    const Ref<IGameSystem>& guide = GameSystemsManager::Instance->StrategyGuide();
    dynamic_cast<StrategyGuide::StrategyGuideController&>(*guide).Open();
}

void AMainMenuScript::OpenSelectPlayerWindow() { playerWindowsController->SetChoosePlayerWindowState(true); }

void AMainMenuScript::PlayGame() { SceneTransition::SwitchToScene("InitializationScene"); }

void AMainMenuScript::AskToQuit() {
    InterfaceController::OpenMessageWindow(
        MenuText("Quit question"), false,
        [] {
            InterfaceController::CloseMessageWindow();
            Input::Get().WantQuit();
        },
        [] { InterfaceController::CloseMessageWindow(); });
}

// ---- on phones

void MainMenuScriptPort::SubscribeButtons() {
    AMainMenuScript::SubscribeButtons();
    if (_moreGamesButton) _moreGamesButton->OnClick.Add(this, &MainMenuScriptPort::OpenMoreGames);
    if (_facebookButton) _facebookButton->OnClick.Add(this, &MainMenuScriptPort::OpenFacebook);
    if (_guideButton) _guideButton->OnClick.Add(this, &MainMenuScriptPort::OpenGuide);
    if (_quitGameButton) _quitGameButton->OnClick.Add(this, &MainMenuScriptPort::AskToQuit);
}

void MainMenuScriptPort::OnPlayButtonPressed() {
    AMainMenuScript::OnPlayButtonPressed();
    Analytics::Report("PlayDown");
}

void MainMenuScriptPort::OpenMoreGames() { Ports::Get().links->Open(_moreGamesLink); }

void MainMenuScriptPort::OpenFacebook() {
    Analytics::Report("ClickFB");
    Ports::Get().links->Open(_facebookLinkAndroid);
}

// ---- on desktops

void MainMenuScript::SubscribeButtons() {
    AMainMenuScript::SubscribeButtons();
    _changePlayerButton->OnClick.Add(this, &MainMenuScript::OpenSelectPlayerWindow);
    _strategyGuideButton->OnClick.Add(this, &MainMenuScript::OpenGuide);
    _quitGameButton->OnClick.Add(this, &MainMenuScript::AskToQuit);
    _moreGamesButton->OnClick.Add(this, &MainMenuScript::OpenMoreGames);
}

void MainMenuScript::OnStarted() {
    AMainMenuScript::OnStarted();
    if (!EditionManager::IsMoreGamesWindowEnabled()) return _moreGamesButton->Object().SetActive(false);
    if (_moreGamesController && _moreGamesController->IsHaveCorrectURLs()) return;
    _moreGamesButton->Object().SetActive(false);
    Report::Warning("MoreGamesButton was disabled - MoreGames has no correct URLs");
}

void MainMenuScript::OpenMoreGames() { _moreGamesController->Open(); }

void MainMenuScript::OnPreIntroCompleted() {
    AMainMenuScript::OnPreIntroCompleted();
    const bool isNew = !SaverAdapter::CommonHasKey("currentPlayer");
    if (!isNew || !_isSystemRequirementsChecked || SystemRequirementsCheck::IsSystemRequirementsMet()) return;
    InterfaceController::OpenMessageWindow(MenuText("SystemRequirementsMessage"), true,
                                           [] { InterfaceController::CloseMessageWindow(); });
}

REGISTER_COMPONENT(MainMenuScriptPort);
REGISTER_COMPONENT(MainMenuScript);
