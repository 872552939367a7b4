#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

// Messages that wait for one another.
class MessageWindowWithQueueController {
public:
    static void AddMessageInQueue(std::string message, bool toShowOnlyOkButton,
                                  std::function<void()> buttonOkYesListener = {},
                                  std::function<void()> buttonNoListener = {}) {
        s_queue.push_back(
            {std::move(message), toShowOnlyOkButton, std::move(buttonOkYesListener), std::move(buttonNoListener)});
    }

private:
    struct Message {
        std::string text;
        bool isOkOnly;
        std::function<void()> onOkYes, onNo;
    };
    static inline std::vector<Message> s_queue;
};
