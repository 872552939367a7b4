#pragma once

#include <string>

// Begins the game with a scene. The game's systems are made first. Where the player would only come past
// the menu, the first profile plays the story. False if there is no such scene.
bool StartGame(const std::string& sceneName);
