#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/scene_object.h"

#include <string>

struct AnimationClip;

// Whoever acts is seen. An author may have let him wait switched off, and no animation ever ends on what is off. It
// serves skeletons, animators, clips and effects alike, and may be missing: Appear(_dealer)->Play("deals", false).
template <class Player>
const Ref<Player>& Appear(const Ref<Player>& player) {
    if (player) player->Object().SetActive(true);
    return player;
}

// Likewise any object.
inline SceneObject& Appear(SceneObject& seen) {
    seen.SetActive(true);
    return seen;
}

// Likewise the layer that is to hold copies: Instantiate(*_line, Appear(_lines).Get()).
inline const Ref<SceneObject>& Appear(const Ref<SceneObject>& layer) {
    if (layer) layer->SetActive(true);
    return layer;
}

// What is only copied isn't seen itself, though an author may have left it on. Its copies are switched on; it may be
// missing.
void PutAway(SceneObject& pattern);
inline void PutAway(const Ref<SceneObject>& pattern) {
    if (pattern) PutAway(*pattern);
}
template <class Pattern>
void PutAway(const Ref<Pattern>& pattern) {
    if (pattern) PutAway(pattern->Object());
}

// Copies of a pattern lie beside it, or on the board if it waits elsewhere or in a drawer that is switched off.
SceneObject& LayerOfCopies(const SceneObject& pattern, SceneObject& board);

// The figure appears and plays an animation, whether it is a skeleton or moved by clips. Both know them by name.
//
// A skeleton goes on with `then` afterwards, over and over; clips go on as their animator says. Tells how long it
// takes: 0, with a warning, if there is no such animation.
float Act(SceneObject& figure, const std::string& animation, const std::string& then = "");
float ActOn(SceneObject& figure, const std::string& animation);  // over and over

// Whoever has only one thing to show does so with the first clip of an Animator or a ClipPlayer; there may be none.
Asset<AnimationClip> FirstClipOf(const Ref<SceneObject>& figure);
