#pragma once

#include "engine/objects/component.h"

#include <functional>

// Something that happens later. Each has two forms: with an owner it waits in game time and ends with the owner;
// without one it waits in real time, outlives every scene, and can be awaited.

// Hangs one more action on the same delay, which counts from when it is hung there.
class ObjectCallback {
public:
    explicit ObjectCallback(float setDelay) : _delay(setDelay) {}
    ObjectCallback(Component* setBehaviour, float setDelay) : _behaviour(setBehaviour), _delay(setDelay) {}

    const Ref<Component>& SetBehaviour() const { return _behaviour; }  // the owner; may be none
    float SetDelay() const { return _delay; }
    ObjectCallback OnComplete(std::function<void()> action) const;

private:
    Ref<Component> _behaviour;
    float _delay;
};

namespace ObjectDelayExecute {

ObjectCallback DelayedExecute(Component& owner, std::function<void()> setAction, float delay);
ObjectCallback SetActiveFor(SceneObject& object, Component& owner, float time);  // on now, off then
ObjectCallback SetActiveAfter(SceneObject& object, Component& owner, float time, bool state);

struct Task : RoutineHandle {
    ObjectCallback callback;
};
Task DelayedExecuteAsync(std::function<void()> setAction, float delay);
Task SetAsyncActiveFor(SceneObject& object, float time);
Task SetAsyncActiveAfter(SceneObject& object, float time, bool state);

}  // namespace ObjectDelayExecute
