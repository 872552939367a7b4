#include "hidden_objects/universal/events/locked_object.h"

#include "engine/physics/collider.h"
#include "engine/ui/canvas_group.h"

#include <algorithm>

bool AUniversalHOLockedObject::IsLockedBy(const void* locker) const {
    return std::find(_lockerObjects.begin(), _lockerObjects.end(), locker) != _lockerObjects.end();
}

void AUniversalHOLockedObject::Lock(const void* locker) {
    if (!IsLockedBy(locker)) _lockerObjects.push_back(locker);
    UpdateInput();
}

void AUniversalHOLockedObject::Unlock(const void* locker) {
    std::erase(_lockerObjects, locker);
    UpdateInput();
}

void AUniversalHOLockedObject::SetHiddenState(bool isHidden) {
    _isHidden = isHidden;
    UpdateInput();
}

// Colliders say where a thing can be dropped.
void AUniversalHOLockedObject::SetInput(bool isInput) const {
    CanvasGroup::Of(Object()).SetBlocksRaycasts(isInput);
    for (Collider2D* collider : Object().GetAllInChildren<Collider2D>(Search::WithInactive))
        collider->SetEnabled(isInput);
}
