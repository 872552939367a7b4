#pragma once

#include "engine/objects/component.h"

#include <string>

// Shows who made the game.
class CreditsController : public Component {
public:
    static inline std::string returnSceneName;  // where they lead when they are over
};
