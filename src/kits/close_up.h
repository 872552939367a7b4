#pragma once

#include "scenes/zone_controller_base.h"

// For games, which may also lie in a close-up.

// Where a scene, or a save, names places of the world, it means those of the close-up: that opens a little higher than
// its scene has it, and larger on a phone.
inline Affine AuthoredWorld(const SceneObject& thing) {
    const auto* closeUp = thing.GetInParents<ZoneControllerBase>(Search::WithInactive);
    return closeUp ? closeUp->Object().ToWorld() : Affine();
}

// While it opens or closes it is so small that everything in it touches.
inline bool IsOpeningOrClosing(const SceneObject& thing) {
    const auto* closeUp = thing.GetInParents<ZoneControllerBase>();
    return closeUp && closeUp->IsTransitioning();
}
