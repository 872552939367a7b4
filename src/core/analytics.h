#pragma once

#include "engine/ports/ports.h"

#include <string>

// Tells what happens in the game to those who want to make it better. Before the services have started it
// tells nothing.
class Analytics {
public:
    static void Initialize();  // the player has agreed
    static void Report(const std::string& eventName, const ports::Properties& properties = {});
    static void ReportOnly(const std::string& eventName, const ports::Properties& properties);  // and not who and when
    static void ReportFinished(const std::string& name);  // a game or a search of the story

private:
    static ports::Properties DefaultProperties();

    static inline double s_startTime = 0;
};
