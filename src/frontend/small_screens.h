#pragma once

#include "core/singleton.h"
#include "interface/ui_controller.h"

class Button;
class CanvasGroup;
class Text;

// Small screens that a build may have around the stories.

// The last one, whose button ends the game.
class OutroController final : public Component {
    BOOST_DESCRIBE_CLASS(OutroController, (Component), (QuitGame), (), (_buttonOk))

public:
    void QuitGame();

protected:
    void OnEnabled() override;

private:
    Ref<Button> _buttonOk;
};

// The scene "Office", from which ways lead on. Its buttons are bound to these.
class OfficeController final : public Component {
    BOOST_DESCRIBE_CLASS(OfficeController, (Component),
                         (OnShopButtonPressed, OnBackButtonPressed, OnAchievementButtonPressed, OnAlbumButtonPressed,
                          OnMapButtonPressed),
                         (), ())

public:
    void OnShopButtonPressed();
    void OnBackButtonPressed();
    void OnAchievementButtonPressed() {}  // nothing lies behind these three yet
    void OnAlbumButtonPressed() {}
    void OnMapButtonPressed() {}
};

// The way out of the bonus content.
class BonusContentScript final : public Component {
    BOOST_DESCRIBE_CLASS(BonusContentScript, (Component), (GoBack), (), ())

public:
    void GoBack();
};

// Tells in the menu that the bonus chapter has opened.
class BonusLevelIsAvailableWindowScript final : public UIController {
    BOOST_DESCRIBE_CLASS(BonusLevelIsAvailableWindowScript, (UIController), (Close), (), (_messageText, _okButton))

public:
    static inline Ref<BonusLevelIsAvailableWindowScript> Instance;

    static void ShowWindow(const std::string& messageText);
    void Close() { Hide(); }

protected:
    void OnCreated() override;
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    Ref<Text> _messageText;
    Ref<Button> _okButton;
};
