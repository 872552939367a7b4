#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/item_click_events.h"

// A thing with which the player does something in a search made of events. It takes no presses as long as anybody
// locks it, or while it lies where the player doesn't look.
class AUniversalHOLockedObject : public HOTarget {
    BOOST_DESCRIBE_CLASS(AUniversalHOLockedObject, (HOTarget), (), (), ())

public:
    bool IsLocked() const { return !_lockerObjects.empty(); }
    bool IsLockedBy(const void* locker) const;
    bool IsHidden() const { return _isHidden; }
    void Lock(const void* locker);  // counts once for each
    void Unlock(const void* locker);
    virtual void SetHiddenState(bool isHidden);
    virtual void UpdateInput() = 0;

protected:
    void SetInput(bool isInput) const;

private:
    List<const void*> _lockerObjects;
    bool _isHidden = false;
};
