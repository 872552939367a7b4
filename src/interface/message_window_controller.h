#pragma once

#include "engine/objects/component.h"
#include "engine/ui/button.h"

#include <functional>
#include <string>

class Text;
class UiRect;

// Asks the player something, or tells them and waits for their OK.
class MessageWindowController : public Component {
    BOOST_DESCRIBE_CLASS(MessageWindowController, (Component), (OnOkYesClick, OnNoClick, Close), (),
                         (_messageText, _okButton, _yesButton, _noButton))

public:
    void Init();
    virtual void Open(const std::string& message, bool toShowOnlyOkButton, std::function<void()> buttonOkYesListener,
                      std::function<void()> buttonNoListener);
    void Close();

    // The callback closes the window; without one it closes by itself.
    void OnOkYesClick() { Answer(_buttonOkYesCallback); }
    void OnNoClick() { Answer(_buttonNoCallback); }

protected:
    const Ref<Text>& MessageText() const { return _messageText; }

private:
    void Answer(std::function<void()> callback);
    Routine Fade(bool isOpening);

    Ref<Text> _messageText;
    Ref<Button> _okButton, _yesButton, _noButton;
    std::function<void()> _buttonOkYesCallback, _buttonNoCallback;
    RoutineHandle _fade;
    bool _isInitialized = false, _isClosing = false;
};

// As high as its message needs.
class DynamicMessageWindowController final : public MessageWindowController {
    BOOST_DESCRIBE_CLASS(DynamicMessageWindowController, (MessageWindowController), (), (),
                         (_windowImage, _minWindowHeight))

public:
    void Open(const std::string& message, bool toShowOnlyOkButton, std::function<void()> buttonOkYesListener,
              std::function<void()> buttonNoListener) override;

private:
    Ref<UiRect> _windowImage;
    float _minWindowHeight = 200;  // without any text
};
