#pragma once

#include <string>

// What the player is to do in the story just now.
class GameTaskController {
public:
    static std::string GetCurrentTaskString() { return ""; }
};
