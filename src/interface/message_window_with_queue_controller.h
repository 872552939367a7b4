#pragma once

#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/ui/button.h"

#include <deque>
#include <functional>
#include <string>

class Text;

// Shows messages one after another. They may come before there is a window; it shows them when it appears.
class MessageWindowWithQueueController final : public StaticInstance<MessageWindowWithQueueController> {
    BOOST_DESCRIBE_CLASS(MessageWindowWithQueueController, (StaticInstance<MessageWindowWithQueueController>), (Close),
                         (), (_messageText, _okButton, _yesButton, _noButton))

public:
    static void AddMessageInQueue(std::string message, bool toShowOnlyOkButton,
                                  std::function<void()> buttonOkYesListener = {},
                                  std::function<void()> buttonNoListener = {});

    void Init();
    void ShowMessageFromQueue();
    void Close();

protected:
    void OnCreated() override { Init(); }

private:
    struct MessageParameters {
        std::string message;
        bool toShowOnlyOkButton;
        std::function<void()> buttonOkYesListener, buttonNoListener;
    };
    void Open(const MessageParameters& message);
    void SetUp(const Ref<Button>& button, bool isVisible, const std::function<void()>& listener);
    Routine Fade(bool isOpening);

    static inline std::deque<MessageParameters> s_messages;

    Ref<Text> _messageText;
    Ref<Button> _okButton, _yesButton, _noButton;
    List<Subscription> _listeners;
    RoutineHandle _fade;
    bool _isShowNow = false, _isAnswered = false;
};
