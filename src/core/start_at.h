#pragma once

#include <string>

// Begins with any scene, as developers and tests do. A place gets what the way through the menu would have
// brought: the game's systems and the first profile, in the story.
bool StartAt(const std::string& sceneName);
