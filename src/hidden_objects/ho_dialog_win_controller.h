#pragma once

#include "engine/objects/component.h"

#include <functional>

// Tells that everything has been found.
class HODialogWinController : public Component {
public:
    // Calls back when it has appeared. Refused, it drops the callback.
    void ShowWindow(const std::function<void()>& onComplete) {
        if (onComplete) onComplete();
    }
};
