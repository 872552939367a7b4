#pragma once

#include "kits/pictures.h"

// For pieces that come into sight when their turn begins.
inline void FadeIn(SceneObject& piece) {
    const Ref<Tintable> picture = OwnPicture(piece);
    if (!picture) return;
    picture->SetColor(picture->GetColor().WithAlpha(0));
    Tween::Fade(picture, 1, 0.3f).TiedTo(piece);
}
