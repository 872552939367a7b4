#pragma once

#include "engine/objects/ref.h"

class CanvasGroup;
class SceneObject;

// For pictures that an author may leave out: the object is switched, the group fades. Either may be missing.
void ShowIfSet(const Ref<SceneObject>& object, const Ref<CanvasGroup>& group, bool isVisible, float seconds = 0);
