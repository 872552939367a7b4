/*
 * Asks the player something and hands the answer to the callbacks given to Open. Init connects the
 * buttons, Open sets text, buttons and callbacks and fades the window in, and Close fades it out.
 * _isClosing shuts out further answers during the closing fade, and _fade holds the one fade in
 * progress.
 */
#include "interface/message_window_controller.h"

#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "interface/closable.h"
#include "interface/window_fade.h"

void MessageWindowController::Init() {
    // A second call would add each listener twice, and one click would then answer twice.
    if (std::exchange(_isInitialized, true)) return;
    if (_okButton) _okButton->OnClick.Add(this, &MessageWindowController::OnOkYesClick);
    if (_yesButton) _yesButton->OnClick.Add(this, &MessageWindowController::OnOkYesClick);
    if (_noButton) _noButton->OnClick.Add(this, &MessageWindowController::OnNoClick);
    PressedByBackKey::AddTo(_okButton);
    PressedByBackKey::AddTo(_noButton);
}

void MessageWindowController::Open(const std::string& message, bool toShowOnlyOkButton,
                                   std::function<void()> buttonOkYesListener, std::function<void()> buttonNoListener) {
    if (_messageText) _messageText->SetText(message);
    _buttonOkYesCallback = std::move(buttonOkYesListener);
    _buttonNoCallback = std::move(buttonNoListener);
    if (_okButton) _okButton->Object().SetActive(toShowOnlyOkButton);
    if (_yesButton) _yesButton->Object().SetActive(!toShowOnlyOkButton);
    if (_noButton) _noButton->Object().SetActive(!toShowOnlyOkButton);
    Object().SetActive(true);
    _isClosing = false;
    // A closing fade still under way would otherwise end by switching the reopened window off.
    _fade.Stop();
    _fade = StartRoutine(Fade(true));
}

// Once: whoever clicks twice doesn't answer what comes of it.
void MessageWindowController::Answer(std::function<void()> callback) {
    if (_isClosing) return;
    // A callback takes the place of closing: the window stays open until somebody calls Close. It
    // is held by value, so it may call Open, which replaces the stored ones, while it runs.
    if (callback)
        callback();
    else
        Close();
}

void MessageWindowController::Close() {
    if (std::exchange(_isClosing, true)) return;
    _fade.Stop();
    _fade = StartRoutine(Fade(false));
}

Routine MessageWindowController::Fade(bool isOpening) {
    // Held until the routine ends, so input stays locked for the whole fade.
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await FadeWindow(Object(), isOpening);
    Object().SetActive(isOpening);
}

// Fits the window's height to its message. The base call comes first, since the text must be set
// before it is measured.
void DynamicMessageWindowController::Open(const std::string& message, bool toShowOnlyOkButton,
                                          std::function<void()> buttonOkYesListener,
                                          std::function<void()> buttonNoListener) {
    MessageWindowController::Open(message, toShowOnlyOkButton, std::move(buttonOkYesListener),
                                  std::move(buttonNoListener));
    if (!_windowImage || !MessageText()) return;
    const float width = UiRect::BoxOf(MessageText()->Object()).Size().x;
    // The height a text needs depends on the width it wraps at. With a minimum of 200, a text 60
    // high makes the window 260 high.
    _windowImage->SetHeight(_minWindowHeight + MessageText()->PreferredSize(width).y);
}

REGISTER_COMPONENT(MessageWindowController);
REGISTER_COMPONENT(DynamicMessageWindowController);
