#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"

// The objects of components, for whoever wants to fade or to move them.
template <class Piece>
List<Ref<SceneObject>> ObjectsOf(const List<Ref<Piece>>& pieces) {
    List<Ref<SceneObject>> objects;
    for (const auto& piece : pieces) objects.push_back(piece->Object());
    return objects;
}
