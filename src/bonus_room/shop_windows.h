#pragma once

#include "engine/animation/tween.h"
#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>

class Button;
class CanvasGroup;
class Text;

// Windows that a shop may have of its own. They come and go by fading.
class ShopWindow : public Component {
    BOOST_DESCRIBE_CLASS(ShopWindow, (Component), (), (), (_canvasGroup))

protected:
    Tween Fade(bool isVisible);

private:
    Ref<CanvasGroup> _canvasGroup;
    Tween _showHideTween;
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
