#pragma once

#include "engine/animation/pictured.h"
#include "engine/animation/tintable.h"
#include "engine/animation/tween.h"
#include "engine/drawing/fill.h"
#include "engine/objects/scene_object.h"

#include <vector>

class CanvasGroup;

// The object of whatever is seen: of a Tintable, a Pictured, a Fillable.
template <class Look>
SceneObject& ObjectWith(const Look& look) {
    return dynamic_cast<const Component&>(look).Object();
}

// What is seen of an object itself, or of all below it, too: images, sprites, texts.
Ref<Tintable> OwnPicture(const SceneObject& object);
std::vector<Ref<Tintable>> PicturesIn(const SceneObject& object, Search search = Search::ActiveOnly);

// What is seen of it covers so much, in its own measure: its rectangle in the interface, or its sprite.
Vec2 SizeOf(const SceneObject& object);
void Resize(SceneObject& object, Vec2 size);

// By its picture in the interface, else by its colliders.
void TakePresses(SceneObject& object, bool isOn);
void TakePressesBelow(SceneObject& object, bool isOn);  // by all pictures that it consists of

// A light, a mark or some words may lie over what is pressed. They are left alone if they are pressed themselves, or
// are all that can be pressed of something.
void LeavePresses(const SceneObject& seen);

// For marks and words that an author may leave out: the object is switched, the group fades. Either may be missing.
void ShowIfSet(const Ref<SceneObject>& object, const Ref<CanvasGroup>& group, bool isVisible, float seconds = 0);

// Shows so much of a picture that appears bit by bit.
Tween FillTo(const Ref<Fillable>& picture, float amount, float seconds);

// A light or a mark, which may have waited switched off. It is never what is pressed, and may be missing.
Tween FadeLight(const Ref<Tintable>& light, bool isLit, float seconds);

// Fades a mark with all that lies on it. It may have waited in a colour that can't be seen.
CanvasGroup& LookOfMark(SceneObject& mark);

// Something that covers the board for a while, like a flash or the dark, lies over it all the time: it is never what is
// pressed. It may be missing, or switched off until then.
void LetPressesThrough(const Ref<Tintable>& cover);
void Conceal(const Ref<Tintable>& cover);  // likewise, and it isn't seen yet, though the scene may have left it on
