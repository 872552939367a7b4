#pragma once

#include "engine/base/event.h"

#include <functional>
#include <string>

// The services that talk to the world outside: whether they have started.
class GameServices {
public:
    static inline Event<> OnInitialized;

    static bool IsInitialized() { return s_isInitialized; }
    static void Construct();

    // One that fails is written down with what comes of it, and keeps nobody from going on.
    static void Ask(const std::string& failure, const std::function<void()>& service);
    static bool IsOnline();  // nor is a device that can't say it

private:
    static inline bool s_isInitialized = false;  // once in a run of the game
};
