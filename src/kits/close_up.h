#pragma once

#include "scenes/zone_controller_base.h"

// What a scene says of the world it says of the close-up that holds the thing, if there is one. While that opens or
// closes it is small and lies elsewhere, and with it all that is given by such places.
inline Affine AuthoredWorld(const SceneObject& thing) {
    const auto* closeUp = thing.GetInParents<ZoneControllerBase>(Search::WithInactive);
    return closeUp ? closeUp->Object().ToWorld() : Affine();
}
