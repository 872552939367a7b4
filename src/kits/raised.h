#pragma once

#include <functional>

class SceneObject;

// What has been picked lies over its neighbours of the same kind, but stays below the buttons and lights that the scene
// has put over it.
void RaiseAmong(SceneObject& thing, const std::function<bool(const SceneObject&)>& isOfItsKind);
