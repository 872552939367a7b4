#pragma once

#include "engine/base/service.h"

#include <string>

class Scene;

// Loads the scenes in content/scenes/, each beside those that are there already.
class Scenes : public Service<Scenes> {
public:
    bool Exists(const std::string& name) const;  // capitals don't matter
    Scene* Load(const std::string& name);        // awake when it comes; none if it can't be read
};
