#pragma once

#include "engine/base/list.h"
#include "kits/pictures.h"

#include <algorithm>
#include <type_traits>

// What a game only shows: objects, pictures, groups or lists of them. Each may be missing.
template <class Seen>
void LeavePressesOf(const Ref<Seen>& seen) {
    if (!seen) return;
    if constexpr (std::is_same_v<Seen, SceneObject>)
        LeavePresses(*seen);
    else
        LeavePresses(ObjectWith(*seen));
}
template <class Seen>
void LeavePressesOf(const List<Ref<Seen>>& all) {
    for (const auto& seen : all) LeavePressesOf(seen);
}
template <class First, class... Others>
requires(sizeof...(Others) > 0) void LeavePressesOf(const First& first, const Others&... others) {
    LeavePressesOf(first);
    (LeavePressesOf(others), ...);
}

// What a press changes may lie over the places to press, or be what is pressed of them. It may be missing.
inline void LeavePressesTo(const std::vector<const SceneObject*>& places, const Ref<SceneObject>& seen) {
    if (!seen) return;
    for (const auto& picture : PicturesIn(*seen, Search::WithInactive)) {
        SceneObject& object = ObjectWith(*picture);
        const auto belongsTo = [&](const SceneObject* place) { return object.IsWithin(*place); };
        if (std::ranges::none_of(places, belongsTo)) TakePresses(object, false);
    }
}
