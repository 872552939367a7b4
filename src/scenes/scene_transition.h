#pragma once

#include "engine/objects/world.h"

#include <string>

// Leads from scene to scene.
class SceneTransition {
public:
    static std::string CurrentSceneName() { return World::Get().ActiveScene().Name(); }
};
