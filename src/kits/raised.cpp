#include "kits/raised.h"

#include "kits/places.h"

void RaiseAmong(SceneObject& thing, const std::function<bool(const SceneObject&)>& isOfItsKind) {
    const SceneObject* cover = CoverOf(thing, isOfItsKind);
    thing.SetAsLastSibling();
    if (cover) LieBelow(thing, *cover);
}
