#pragma once

#include "engine/ports/ports.h"

#include <string>

// Tells what happens in the game to those who want to make it better. Before the services have started it
// tells nothing.
class Analytics {
public:
    static void Initialize();  // the player has agreed
    static void Report(const std::string& eventName, ports::Analytics::Properties properties = {});

private:
    static ports::Analytics::Properties DefaultProperties();

    static inline double s_startTime = 0;
};
