#pragma once

#include "engine/objects/world.h"

#include <vector>

// The objects that outlive every scene change, so that all of them can be cleared away at once.
class DontDestroyOnLoadObjectsHandler {
public:
    static const std::vector<Ref<SceneObject>>& IndestructibleObjects() { return s_objects; }
    static void Add(SceneObject& object);  // keeps the whole tree that it belongs to
    static void DestroyAll();              // at once; what only shares their tree stays

private:
    static inline std::vector<Ref<SceneObject>> s_objects;
};
