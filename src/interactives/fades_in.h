#pragma once

#include "engine/animation/tween.h"
#include "engine/ui/image.h"

// For pieces that come into sight when their turn begins.
inline void FadeIn(SceneObject& piece) {
    auto* picture = piece.Get<Image>();
    if (!picture) return;
    picture->SetColor(picture->GetColor().WithAlpha(0));
    Tween::Fade(picture, 1, 0.3f).TiedTo(piece);
}
