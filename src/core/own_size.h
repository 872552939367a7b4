#pragma once

#include "engine/objects/scene_object.h"

// The size that the scene gives an object: whatever swells, shrinks or turns round comes back to it. Who changes it
// asks for it first.
Vec3 OwnSize(SceneObject& object);

// Likewise the angle, in its parent.
float AuthoredAngle(SceneObject& object);

// Whoever is drawn looking to the right looks the other way in a mirror.
void LookLeft(SceneObject& object, bool isLeft);
