#pragma once

#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"

// What a thing touches others with. It may lie below it, with its looks.
inline Collider2D& ShapeOf(const SceneObject& thing) {
    auto* shape = thing.GetInChildren<Collider2D>(Search::WithInactive);
    return shape ? *shape : thing.Need<Collider2D>();  // which says what is missing
}
