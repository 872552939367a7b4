#pragma once

#include "engine/objects/world.h"

// Copies of whole trees, of what stands in a scene or of a prefab. References inside the copy point into
// the copy, all others stay. What the scene authored is copied, not what happened since to other members.
// The copy has the original's name, place below its parent and activity, and is created and enabled
// before the call returns.

enum class Copied { Everything, OnlyLooks };  // looks: only what is needed to be seen

SceneObject& Instantiate(const SceneObject& original, SceneObject* parent = nullptr, Copied what = Copied::Everything);
SceneObject& Instantiate(const SceneObject& original, Scene& scene);
SceneObject& Instantiate(const SceneObject& original, SceneObject* parent, const Vec3& worldPosition,
                         float worldAngle = 0);

// The copy of the component, on a copy of its whole object.
Component& InstantiateComponent(const Component& original, SceneObject* parent);
template <std::derived_from<Component> T>
T& Instantiate(const T& original, SceneObject* parent = nullptr) {
    return static_cast<T&>(InstantiateComponent(original, parent));
}
