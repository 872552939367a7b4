#pragma once

class SceneObject;

// Whether the player can press an object: all its colliders, its picture and its canvas group together.
struct SetInputStepMethods {
    static void SetInput(SceneObject& object, bool isOn);
    static bool IsInputOn(const SceneObject& object);  // the colliders decide if there are any
};
