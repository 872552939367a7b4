#pragma once

#include "engine/ports/ports.h"

#include <string>

// Tells what happens in the game to those who want to make it better.
class Analytics {
public:
    static void Report(const std::string& eventName, ports::Analytics::Properties properties = {});
};
