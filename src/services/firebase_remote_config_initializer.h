#pragma once

#include "engine/base/event.h"

#include <string>

// Values that can be changed from outside while the game is with its players.
class FirebaseRemoteConfigInitializer {
public:
    static inline Event<> OnInitialized, OnFailed;  // the values of today are there, or won't come

    static void Initializer();
    static bool TryGetStringConfig(const std::string& name, std::string& config);
};
