#pragma once

#include <string>
#include <vector>

// The scenes that use prefabs whose names begin like this, in alphabetical order: for tests of each of them.
std::vector<std::string> ScenesWith(const std::string& prefab);

struct UsedPrefab {
    std::string scene, prefab;
};
std::vector<UsedPrefab> UsesOf(const std::string& prefab);  // likewise, each use
