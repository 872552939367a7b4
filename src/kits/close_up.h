#pragma once

#include "scenes/zz_controller.h"

// For games, which may also lie in a close-up.

// Places of the world that a scene or a save names are those with the close-up at its authored place, in its full size.
// It opens a little smaller, below the buttons, and on a phone larger.
inline Affine AuthoredWorld(const SceneObject& thing) {
    const auto* closeUp = thing.GetInParents<ZZController>(Search::WithInactive);
    if (!closeUp) return {};
    return closeUp->Object().ToWorld() * Affine::FromPlace(closeUp->AuthoredPlace() * -1, 0, {1, 1});
}

// While it opens or closes it is so small that everything in it touches.
inline bool IsOpeningOrClosing(const SceneObject& thing) {
    const auto* closeUp = thing.GetInParents<ZoneControllerBase>();
    return closeUp && closeUp->IsTransitioning();
}
