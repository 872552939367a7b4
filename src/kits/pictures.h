#pragma once

#include "engine/animation/tween.h"

class CanvasGroup;
class Component;
class Graphic;
class SceneObject;

// For pictures that an author may leave out: the object is switched, the group fades. Either may be missing.
void ShowIfSet(const Ref<SceneObject>& object, const Ref<CanvasGroup>& group, bool isVisible, float seconds = 0);

// A light or a mark, which may have waited switched off. It is never what is pressed, and may be missing.
Tween FadeLight(const Ref<Graphic>& light, bool isLit, float seconds);

// Fades a mark with all that lies on it. It may have waited in a colour that can't be seen.
CanvasGroup& LookOfMark(SceneObject& mark);

// Something that covers the board for a while, like a flash or the dark, lies over it all the time: it is never what is
// pressed. It may be missing, or switched off until then.
void LetPressesThrough(Component* cover);
