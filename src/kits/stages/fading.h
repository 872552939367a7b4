#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"

#include <vector>

// Fades a whole board, or only some of its pieces, out and in again.
class Fading {
public:
    using Pieces = List<Ref<SceneObject>>;

    Routine To(float alpha, float seconds, CanvasGroup* board);
    Routine To(float alpha, float seconds, const Pieces& pieces);
    void BreakOff();  // all is there again

private:
    std::vector<Ref<Tintable>> _faded;
    std::vector<Tween> _tweens;
};
