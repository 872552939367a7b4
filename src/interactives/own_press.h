#pragma once

#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/ui/graphic.h"
#include "engine/ui/selectable.h"

// Whether the present press is meant for a puzzle that leads something by the pointer. One without a surface of its own
// takes whatever is no control and doesn't belong to the interface.
inline bool IsPressedFor(const SceneObject& puzzle) {
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position());
    if (puzzle.Get<Graphic>()) return hit && hit->IsWithin(puzzle);
    return !hit || (&hit->GetScene() == &puzzle.GetScene() && !hit->GetInParents<Selectable>());
}
