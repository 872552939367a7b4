#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Button;
class CanvasGroup;
class Image;
class Text;

// Goes on with the story where the player left it, or begins it anew.
class PlayChoiceScript final : public Component {
    BOOST_DESCRIBE_CLASS(PlayChoiceScript, (Component), (Hide), (),
                         (_canvasGroup, _acceptWindow, _acceptText, _continueText, _buttonYes, _buttonNo, _closeButton,
                          _locationMiniBack, _resetButton, _continueButton))

public:
    void Init();
    void Show();
    void Hide();

    void OnContinueButtonPressed();
    void OnResetButtonPressed();
    void ResetProgress();
    void CloseAcceptWindow();

private:
    bool IsStoryComplete() const;
    static void SetWindowVisible(const Ref<CanvasGroup>& window, bool isVisible);

    Ref<CanvasGroup> _canvasGroup, _acceptWindow;
    Ref<Button> _buttonYes, _buttonNo, _closeButton, _resetButton, _continueButton;
    Ref<Image> _locationMiniBack;
    Ref<Text> _acceptText, _continueText;
};
