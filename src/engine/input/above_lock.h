#pragma once

#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"

// Kept by a window that stops the time while it is open. Whoever holds the input then may not be able to let go of it
// before time goes on, so what the window shows can be pressed all the same.
class AboveLock {
public:
    explicit AboveLock(SceneObject& window) : _shield(InputLock::Get().Shield()) {
        InputLock::Get().SetShield(&window);
    }
    ~AboveLock() {
        if (InputLock::Exists()) InputLock::Get().SetShield(_shield.Get());
    }
    AboveLock(const AboveLock&) = delete;
    AboveLock& operator=(const AboveLock&) = delete;

private:
    Ref<SceneObject> _shield;  // while no window is open
};
