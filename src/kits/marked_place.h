#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/ref.h"

class SceneObject;
class ValueType;

// Scenes write where it is, or name something that marks it.
struct MarkedPlace {
    Vec2 place;
    Ref<SceneObject> mark;
};

namespace reflection {

template <class T>
struct Tag;
const ValueType& Find(Tag<MarkedPlace>);

}  // namespace reflection
