#pragma once

#include "engine/base/event.h"
#include "interface/fading_window.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>

class Button;
class Text;

// Windows that a shop may have of its own.
class ShopWindow : public FadingWindow {
    BOOST_DESCRIBE_CLASS(ShopWindow, (FadingWindow), (), (), ())

protected:
    void Fade(bool isVisible) { FadingWindow::Fade(isVisible, 0.5f); }
};

// Asks something, or tells it.
class ShopMessageWindow final : public ShopWindow {
    BOOST_DESCRIBE_CLASS(ShopMessageWindow, (ShopWindow), (Close), (), (_messageText, _okButton, _yesButton, _noButton))

public:
    // Without a listener OK closes it; one that is given closes it by itself.
    void Open(const std::string& message, bool toShowOnlyOkButton, std::function<void()> buttonOkYesListener = {});
    void Close();

protected:
    void OnCreated() override;

private:
    void OnOkYesClick();

    Ref<Text> _messageText;
    Ref<Button> _okButton, _yesButton, _noButton;
    std::function<void()> _listener;
};

// Says how coins are earned.
class ShopCoinsInfoWindow final : public ShopWindow {
    BOOST_DESCRIBE_CLASS(ShopCoinsInfoWindow, (ShopWindow), (Show, Hide), (), (_btnClose))

public:
    Event<> OnHide;

    void Show() { Fade(true); }
    void Hide();

protected:
    void OnCreated() override;

private:
    Ref<Button> _btnClose;
};
