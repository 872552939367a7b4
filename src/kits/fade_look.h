#pragma once

#include "kits/pictures.h"

// One of the looks that a thing can have: all that is seen of an object. It may have waited switched off.
inline void FadeLook(SceneObject& look, bool isVisible, float seconds) {
    if (isVisible) look.SetActive(true);
    for (const auto& picture : PicturesIn(look)) Tween::Fade(picture, isVisible ? 1 : 0, seconds).Ease(Ease::Linear);
}
