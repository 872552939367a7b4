#pragma once

#include "kits/pictures.h"

#include <algorithm>

// What a press changes may lie over the places to press, or be what is pressed of them. It may be missing.
inline void LeavePressesTo(const std::vector<const SceneObject*>& places, const Ref<SceneObject>& seen) {
    if (!seen) return;
    for (const auto& picture : PicturesIn(*seen, Search::WithInactive)) {
        SceneObject& object = ObjectWith(*picture);
        const auto belongsTo = [&](const SceneObject* place) { return object.IsWithin(*place); };
        if (std::ranges::none_of(places, belongsTo)) TakePresses(object, false);
    }
}
