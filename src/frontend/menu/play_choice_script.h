#pragma once

#include "core/saving/level_mode.h"
#include "interface/ui_controller.h"

#include <vector>

class Button;
class CanvasGroup;
class Image;
class Text;

// What a player who has been here before can do: go on with the story or with the bonus chapter where they left
// it, or begin it anew.
class PlayChoiceScript final : public UIController {
public:
    // The panel of the story, or the one of the bonus chapter.
    struct PlayLevelWindow {
        LevelMode _levelMode = LevelMode::none;
        Ref<SceneObject> _panel;
        Ref<Image> _locationMiniBack;
        Asset<Sprite> _defaultMiniCompleteBackImage;  // of a story that is told to its end
        Ref<Button> _resetButton, _continueButton, _closeButton;
        BOOST_DESCRIBE_CLASS(PlayLevelWindow, (),
                             (_levelMode, _panel, _locationMiniBack, _defaultMiniCompleteBackImage, _resetButton,
                              _continueButton, _closeButton),
                             (), ())

        void UpdateWindow();
        bool IsLevelComplete() const;
    };

    void Init();
    using UIController::Show;
    void Hide(std::function<void()> onComplete) override;

    void OnContinueButtonPressed(LevelMode mode);
    void OnResetButtonPressed(LevelMode mode, bool isAfterLevelComplete);
    void ResetProgress();
    void CloseAcceptWindow();

protected:
    Routine Show(bool isVisible, std::function<void()> onComplete) override;

private:
    void UpdateWindowsLayout(bool showBonusWindow);
    static Tween SetWindowVisible(const Ref<CanvasGroup>& window, bool isVisible);

    Ref<CanvasGroup> _canvasGroup, _acceptWindow;
    Ref<Text> _acceptText;
    Ref<Button> _buttonYes, _buttonNo;
    PlayLevelWindow _standardPlayLevelWindow, _bonusPlayLevelWindow;
    int _distanceBetweenStandartAndBonusWindows = 220;  // of each from the middle

    LevelMode _levelModeForReset = LevelMode::none;  // until the player has said yes
    std::vector<Subscription> _listeners;

    BOOST_DESCRIBE_CLASS(PlayChoiceScript, (UIController), (), (),
                         (_canvasGroup, _acceptWindow, _acceptText, _buttonYes, _buttonNo, _standardPlayLevelWindow,
                          _bonusPlayLevelWindow, _distanceBetweenStandartAndBonusWindows))
};
