#pragma once

#include "core/settings.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"

#include <array>

// What a game mode is: which helps are there, and how many seconds hint and skip take to come back.
struct GameModeChoice {
    std::array<bool, 8> bools;  // as BOOLOPTIONS
    std::array<int, 2> ints;    // as INTOPTIONS
};

// The window on which the player makes a mode of their own. What was chosen holds once the mode is confirmed, and waits
// here while another one is played.
class CustomModeSettings final : public Component {
    BOOST_DESCRIBE_CLASS(CustomModeSettings, (Component), (Hide), (), (_buttonOk, _sliders, _toggles))

public:
    static inline GameModeChoice Current{{true, true, true, true, true, true, true, true}, {60, 60}};

    static void Read();  // as the present player has it, unless they have made one that they don't play now
    void Show(std::function<void()> onComplete);
    void Hide();
    void ClickToggle(const Toggle& toggle);
    void DragSlider(const Slider& slider);

protected:
    void OnCreated() override;

private:
    static inline std::pair<int, std::string> s_player;  // whose choice it is

    Ref<Button> _buttonOk;
    std::vector<Ref<Slider>> _sliders;  // named "HintTimeSlider", "SkipTimeSlider"
    std::vector<Ref<Toggle>> _toggles;  // named "PlusItemsToggle" and so on

    std::function<void()> _onHide;
    std::vector<Subscription> _subscriptions;
};

// The window on which the player chooses the game mode. It lies within the options screen.
class GameModeSettings final : public StaticInstance<GameModeSettings> {
    BOOST_DESCRIBE_CLASS(GameModeSettings, (StaticInstance<GameModeSettings>),
                         (GameModeChange, Confirm, Hide, OpenCustomModeSettings, OpenFirstTime, Load), (),
                         (_buttonOk, _buttonClose, _customModeSettingsGO, _options, _gameModesToggles,
                          _customModeToggle))

public:
    void Load();           // whenever the window opens
    void OpenFirstTime();  // play begins once a mode is chosen, and there is no other way out
    void GameModeChange(int gameMode);
    void Confirm();
    void Hide();
    void OpenCustomModeSettings();

private:
    void OnCustomModeToggled(bool) { OpenCustomModeSettings(); }
    bool IsStillMeantForPlay() const;  // the present press

    Ref<Button> _buttonOk, _buttonClose;
    Ref<SceneObject> _customModeSettingsGO, _options;
    std::vector<Ref<Toggle>> _gameModesToggles;  // as Gamemode
    Ref<Toggle> _customModeToggle;

    int _currentGamemode = 0;
    bool _isFirstTime = false;
    Vec2 _playPressedAt;
    double _playPressed = 0;
};
