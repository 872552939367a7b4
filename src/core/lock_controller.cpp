#include "core/lock_controller.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <utility>

void LockController::OnCreated() {
    Singleton::OnCreated();
    _changes = InputLock::Get().Changed.Listen([this](bool isLocked) { OnLockStateChanged(isLocked); });
}

bool LockController::Lock(SceneObject* locker) {
    const bool wasLocked = IsLocked();
    if (locker && !InputLock::Get().IsHeldBy(locker)) _holds.push_back({locker, InputLock::Get().Take(locker)});
    return IsLocked() && !wasLocked;
}

bool LockController::UnLock(SceneObject* locker) {
    const bool wasLocked = IsLocked();
    const auto hold = std::find_if(_holds.begin(), _holds.end(), [=](const Hold& h) { return h.locker == locker; });
    if (hold == _holds.end()) return false;
    InputLock::Token token = std::move(hold->token);
    _holds.erase(hold);
    token.Release();
    return wasLocked && !IsLocked();
}

void LockController::ClearLockerObjects() {
    const auto ended = std::exchange(_holds, {});  // what is told of it may lock anew
    InputLock::Get().ReleaseAll();
}

// Who is gone can't let go any more.
void LockController::OnUpdate() { UnLock(nullptr); }

REGISTER_COMPONENT(LockController);
