#pragma once

#include <string>

// What a computer's desktop can take from the game.

// Sets the game's screensaver; only where there is one to set.
class DesktopScreenSaver {
public:
    static void Set(const std::string& /*pathToScr*/, bool /*isActive*/, int /*timeOutMin*/) {}
};

class DesktopWallpaper {
public:
    static void SetDesktopWallpaper(const std::string& texture);  // into the player's gallery, to be chosen there
};

class SystemRequirementsCheck {
public:
    static bool IsSystemRequirementsMet() { return true; }
};
