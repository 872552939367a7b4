#include "interface/gives_way.h"

#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"

bool IsMeantForWhatLiesBelow(Vec2 place) {
    static bool isAsking = false;  // who asks what lies below isn't there meanwhile
    if (isAsking) return true;
    struct Asking {
        Asking() { isAsking = true; }
        ~Asking() { isAsking = false; }  // also if what lies below lacks something, and throws
    } asking;
    const SceneObject* below = Pointer::Get().HitAt(place);
    return below && (below->GetInParents<IPointerDown>() || below->GetInParents<IPointerClick>()) &&
           !Pointer::Get().FillsPicture(*below);
}
