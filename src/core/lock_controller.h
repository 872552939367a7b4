#pragma once

#include "core/singleton.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/bound_event.h"

// How scenes reach the input lock: they hold it by any of their objects, until that lets go or is destroyed.
class LockController final : public Singleton<LockController> {
    BOOST_DESCRIBE_CLASS(LockController, (Singleton<LockController>),
                         (Lock, UnLock, ClearLockerObjects, OnLockStateChanged), (), (_isInventoryLockOn))

public:
    BoundEvent<bool> OnLockStateChanged;  // with true when it becomes held, with false when it becomes free

    static bool IsLocked() { return InputLock::Get().IsHeld(); }
    bool Lock(SceneObject* locker);    // true if this has locked what was free
    bool UnLock(SceneObject* locker);  // true if this has freed what was locked
    void ClearLockerObjects();         // frees it at once, whoever holds it

    // The things carried stay when the pointer leaves them.
    bool IsInventoryLockOn() const { return _isInventoryLockOn; }

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    struct Hold {
        Ref<SceneObject> locker;
        InputLock::Token token;
    };

    bool _isInventoryLockOn = false;
    std::vector<Hold> _holds;
    Subscription _changes;
};
