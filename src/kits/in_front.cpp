#include "kits/in_front.h"

#include "engine/animation/pictured.h"
#include "engine/animation/tintable.h"

#include <algorithm>

namespace {

bool IsSeen(const SceneObject& place) {  // others only catch the pointer
    return place.Get<Pictured>() && place.Need<Tintable>().GetColor().a > 0;
}

// Only what lies beside one another can change places. A group that holds some of the places itself stays.
void BringBranchInFront(SceneObject& piece, const SceneObject& place, const std::vector<SceneObject*>& places) {
    for (SceneObject* branch = &piece; branch; branch = branch->Parent()) {
        if (std::ranges::any_of(places, [branch](const SceneObject* other) { return other->IsWithin(*branch); }))
            return;
        for (const SceneObject* its = &place; its; its = its->Parent())
            if (branch->Parent() == its->Parent()) return LieAbove(*branch, *its);
    }
}

}  // namespace

// The last one first, so that they keep their order.
void BringInFront(std::vector<SceneObject*> pieces, const std::vector<SceneObject*>& places) {
    std::ranges::sort(pieces, std::greater(), [](const SceneObject* piece) { return WayTo(*piece); });
    for (SceneObject* piece : pieces)
        for (const SceneObject* place : places)
            if (IsSeen(*place)) BringBranchInFront(*piece, *place, places);
}
