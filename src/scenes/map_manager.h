#pragma once

#include "core/singleton.h"

#include <string>

// The map and what it shows of each place.
class MapManager : public StaticInstance<MapManager> {
public:
    void OnGoToLocation(const std::string& /*sceneName*/) {}
};
