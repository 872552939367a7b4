#include "interface/message_window_with_queue_controller.h"

#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "interface/closable.h"
#include "interface/window_fade.h"

void MessageWindowWithQueueController::AddMessageInQueue(std::string message, bool toShowOnlyOkButton,
                                                         std::function<void()> buttonOkYesListener,
                                                         std::function<void()> buttonNoListener) {
    s_messages.push_back(
        {std::move(message), toShowOnlyOkButton, std::move(buttonOkYesListener), std::move(buttonNoListener)});
    if (Instance) Instance->ShowMessageFromQueue();
}

void MessageWindowWithQueueController::Init() {
    if (Instance) return;
    Instance = this;
    PressedByBackKey::AddTo(_okButton);
    PressedByBackKey::AddTo(_noButton);
    ShowMessageFromQueue();
}

void MessageWindowWithQueueController::ShowMessageFromQueue() {
    if (_isShowNow) return;
    if (s_messages.empty()) return Object().SetActive(false);
    const MessageParameters message = std::move(s_messages.front());
    s_messages.pop_front();
    _isShowNow = true;
    Open(message);
}

void MessageWindowWithQueueController::Open(const MessageParameters& message) {
    if (_messageText) _messageText->SetText(message.message);
    _isAnswered = false;
    _listeners.clear();
    SetUp(_okButton, message.toShowOnlyOkButton, message.buttonOkYesListener);
    SetUp(_yesButton, !message.toShowOnlyOkButton, message.buttonOkYesListener);
    SetUp(_noButton, !message.toShowOnlyOkButton, message.buttonNoListener);
    Object().SetActive(true);
    _fade = StartRoutine(Fade(true));
}

void MessageWindowWithQueueController::SetUp(const Ref<Button>& button, bool isVisible,
                                             const std::function<void()>& listener) {
    if (!button) return;
    button->Object().SetActive(isVisible);
    _listeners.push_back(button->OnClick.Listen([this, listener] {
        if (std::exchange(_isAnswered, true)) return;
        if (listener) listener();
        Close();
    }));
}

void MessageWindowWithQueueController::Close() {
    _fade.Stop();
    _fade = StartRoutine(Fade(false));
}

Routine MessageWindowWithQueueController::Fade(bool isOpening) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await FadeWindow(Object(), isOpening);
    if (isOpening) co_return;
    _isShowNow = false;
    ShowMessageFromQueue();
}

REGISTER_COMPONENT(MessageWindowWithQueueController);
