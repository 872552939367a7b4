#pragma once

#include "engine/base/event.h"
#include "engine/ports/ports.h"

#include <string>

// From where the player came to the game, once the service for it has answered.
class AppsFlyerObjectInstaller {
public:
    static inline Event<> OnMediaSourceGet;
    static inline bool IsMediaSourceGet = false;
    static inline std::string MediaSource = "NotInitialized", MediaSourceFullName = "NotInitialized";

    static void Install();

private:
    static void OnConversionDataSuccess(const ports::Properties& conversionData);
};
