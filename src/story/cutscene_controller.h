#pragma once

#include "engine/objects/component.h"

#include <functional>

// A scene without the player, told in pictures over the location.
class CutsceneController : public Component {
public:
    void Show(const std::function<void()>& onComplete) {
        if (onComplete) onComplete();
    }
    void LoadTasks() {}  // shows at once what it leaves behind
};
