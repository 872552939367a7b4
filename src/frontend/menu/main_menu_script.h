#pragma once

#include "core/singleton.h"

#include <string>

class Button;
class MoreGamesController;
class PlayChoiceScript;
class PlayerWindowsController;
class PreIntroPlayer;

// The main menu: the film at the first visit, then who plays, and the way into the story.
class AMainMenuScript : public StaticInstance<AMainMenuScript> {
    BOOST_DESCRIBE_CLASS(AMainMenuScript, (StaticInstance<AMainMenuScript>), (), (),
                         (playerWindowsController, _playChoice, _playButton, _bonusContentButton, _playerNameButton,
                          _optionsButton, _preintroPlayer))

public:
    virtual void OnPlayButtonPressed();
    virtual void OpenBonusContent();
    void OpenOptions();
    void OpenGuide();
    void OpenSelectPlayerWindow();
    static void PlayGame();
    void AskToQuit();

protected:
    void OnCreated() override;
    void OnStarted() override;
    virtual void SubscribeButtons();
    virtual void OnPreIntroCompleted();

private:
    void SetMenuSoundsActive();

    static inline bool s_isPreintroPlayed = false;  // once in a run of the program

    Ref<PlayerWindowsController> playerWindowsController;
    Ref<PlayChoiceScript> _playChoice;
    Ref<Button> _playButton, _bonusContentButton, _playerNameButton, _optionsButton;
    Ref<PreIntroPlayer> _preintroPlayer;
};

// The menu of phones, which may lead to our pages elsewhere.
class MainMenuScriptPort final : public AMainMenuScript {
    BOOST_DESCRIBE_CLASS(MainMenuScriptPort, (AMainMenuScript), (), (),
                         (_moreGamesButton, _moreGamesLink, _facebookButton, _facebookLinkAndroid, _facebookLinkIos,
                          _guideButton, _quitGameButton))

public:
    void OnPlayButtonPressed() override;

protected:
    void SubscribeButtons() override;

private:
    void OpenMoreGames();
    void OpenFacebook();

    Ref<Button> _moreGamesButton, _facebookButton, _guideButton, _quitGameButton;  // each may be left out
    std::string _moreGamesLink, _facebookLinkAndroid, _facebookLinkIos;
};

// The menu of desktops, with a screen for our other games.
class MainMenuScript final : public AMainMenuScript {
    BOOST_DESCRIBE_CLASS(MainMenuScript, (AMainMenuScript), (), (),
                         (_changePlayerButton, _strategyGuideButton, _quitGameButton, _moreGamesButton,
                          _moreGamesController, _isSystemRequirementsChecked))

protected:
    void SubscribeButtons() override;
    void OnStarted() override;
    void OnPreIntroCompleted() override;

private:
    void OpenMoreGames();

    Ref<Button> _changePlayerButton, _strategyGuideButton, _quitGameButton, _moreGamesButton;
    Ref<MoreGamesController> _moreGamesController;
    bool _isSystemRequirementsChecked = false;
};
