#pragma once

#include "core/file_save_system.h"

#include <string>

// What a computer's desktop can take from the game.

// Sets the game's screensaver; only where there is one to set.
class DesktopScreenSaver {
public:
    static void Set(const std::string& /*pathToScr*/, bool /*isActive*/, int /*timeOutMin*/) {}
};

class DesktopWallpaper {
public:
    // Into the player's gallery, to be chosen there.
    static void SetDesktopWallpaper(const std::string& texture, FileSaveSystem::Told then);
};

class SystemRequirementsCheck {
public:
    static bool IsSystemRequirementsMet() { return true; }
    static bool CheckOSVersion() { return true; }
};
