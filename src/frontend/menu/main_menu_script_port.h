#pragma once

#include "core/singleton.h"

class Button;
class PlayChoiceScript;
class PlayerWindowsController;
class PreIntroPlayer;

// The main menu: the film at the first visit, then who plays, and the way into the story.
class MainMenuScriptPort final : public StaticInstance<MainMenuScriptPort> {
    BOOST_DESCRIBE_CLASS(MainMenuScriptPort, (StaticInstance<MainMenuScriptPort>), (), (),
                         (playerWindowsController, _playChoice, _playButton, _bonusContentButton, _playerNameButton,
                          _optionsButton, _guideButton, _quitGameButton, _preintroPlayer))

public:
    void OnPlayButtonPressed();
    void OpenBonusContent();
    void OpenOptions();
    void OpenGuide();
    void OpenSelectPlayerWindow();
    static void PlayGame();
    void AskToQuit();

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void OnPreIntroCompleted();
    void SetMenuSoundsActive();

    static inline bool s_isPreintroPlayed = false;  // once in a run of the program

    Ref<PlayerWindowsController> playerWindowsController;
    Ref<PlayChoiceScript> _playChoice;
    Ref<Button> _playButton, _bonusContentButton, _playerNameButton, _optionsButton, _guideButton, _quitGameButton;
    Ref<PreIntroPlayer> _preintroPlayer;
};
