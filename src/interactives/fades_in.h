#pragma once

#include "engine/animation/tween.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"

// For pieces that come into sight when their turn begins.
inline void FadeIn(SceneObject& piece) {
    CanvasGroup& look = LookOfMark(piece);
    look.SetAlpha(0);
    Tween::Fade(&look, 1, 0.3f).TiedTo(piece);
}
