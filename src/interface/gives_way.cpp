#include "interface/gives_way.h"

#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"

#include <utility>

bool IsMeantForWhatLiesBelow(Vec2 place) {
    static bool isAsking = false;  // who asks what lies below isn't there meanwhile
    if (std::exchange(isAsking, true)) return true;
    const SceneObject* below = Pointer::Get().HitAt(place);
    const bool isMeant = below && (below->GetInParents<IPointerDown>() || below->GetInParents<IPointerClick>()) &&
                         !Pointer::Get().FillsPicture(*below);
    isAsking = false;
    return isMeant;
}
