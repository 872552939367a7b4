#pragma once

#include "engine/base/event.h"

// The services that talk to the world outside: whether they have started.
class GameServices {
public:
    static inline Event<> OnInitialized;

    static bool IsInitialized() { return s_isInitialized; }
    static void Construct();

private:
    static inline bool s_isInitialized = false;  // once in a run of the game
};
