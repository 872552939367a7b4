#pragma once

#include "engine/objects/scene_object.h"
#include "engine/ui/canvas_group.h"

#include <algorithm>
#include <vector>

// What a press changes may lie over the places to press. It lets presses through, unless it belongs to one of them.
inline void LeavePressesTo(const std::vector<const SceneObject*>& places, SceneObject& seen) {
    const auto belongsTo = [&](const SceneObject* place) { return seen.IsWithin(*place) || place->IsWithin(seen); };
    if (std::ranges::none_of(places, belongsTo)) CanvasGroup::Of(seen).SetBlocksRaycasts(false);
}
