#pragma once

#include "engine/base/event.h"
#include "engine/ports/ports.h"

#include <concepts>
#include <string>

// The service that a few events are told directly, without who and when.
class FirebaseAnalyticsInitializer {
public:
    static inline Event<> OnInitialized;

    static void Initialize();  // the player has agreed
    static bool IsInitialized() { return s_isInitialized; }

    static void Report(const std::string& name);  // with the parameters that have been added
    static void Add(const std::string& paramName, const std::string& value);
    static void Add(const std::string& paramName, std::integral auto value) { Add(paramName, std::to_string(value)); }
    static void Add(const std::string& paramName, std::floating_point auto value) {
        Add(paramName, std::to_string(value));
    }

private:
    static inline bool s_isInitialized = false;  // once in a run of the game
    static inline ports::Properties s_params;    // of the next event
};
