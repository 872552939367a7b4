#pragma once

#include "kits/pictures.h"

// One of the looks that a thing can have: all that is seen of an object. It may have waited switched off.
inline void FadeLook(SceneObject& look, bool isVisible, float seconds) {
    if (isVisible) look.SetActive(true);
    for (const auto& picture : PicturesIn(look)) Tween::Fade(picture, isVisible ? 1 : 0, seconds).Ease(Ease::Linear);
}

// Shows one of them instead of another, and either may be missing. A look may also lie on the one that it replaces, as
// a light does on a button, which then stays below it.
inline void ShowLook(const Ref<SceneObject>& look, const Ref<SceneObject>& former) {
    if (look) look->SetActive(true);
    if (former && !(look && look->IsWithin(*former))) former->SetActive(false);
}
