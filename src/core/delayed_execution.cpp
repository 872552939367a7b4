#include "core/delayed_execution.h"

#include "core/helpers.h"
#include "engine/objects/world.h"

#include <cmath>

namespace {

// Whoever waits without an owner waits here.
class DelayHost final : public Component {
public:
    static DelayHost& Get() {
        static Ref<DelayHost> s_host;
        if (!s_host) {
            SceneObject& object = World::Get().Create("DelayHost");
            s_host = object.AddComponent<DelayHost>();
            World::Get().KeepAlive(object);
        }
        return *s_host;
    }
};

Routine CallAfterRealSeconds(float delay, std::function<void()> action) {
    const float milliseconds = std::trunc(delay * 1000);
    if (milliseconds > 0) co_await RealSeconds(milliseconds / 1000);
    if (action) action();
}

std::function<void()> Switching(SceneObject& object, bool isActive) {
    return [object = Ref<SceneObject>(object), isActive] {
        if (object) object->SetActive(isActive);
    };
}

}  // namespace

// ---- with an owner

ObjectCallback ObjectDelayExecute::DelayedExecute(Component& owner, std::function<void()> setAction, float delay) {
    Helpers::DoAfterSeconds(owner, std::move(setAction), delay);
    return {&owner, delay};
}

ObjectCallback ObjectDelayExecute::SetActiveFor(SceneObject& object, Component& owner, float time) {
    object.SetActive(true);
    return SetActiveAfter(object, owner, time, false);
}

ObjectCallback ObjectDelayExecute::SetActiveAfter(SceneObject& object, Component& owner, float time, bool state) {
    return DelayedExecute(owner, Switching(object, state), time);
}

// ---- without

ObjectDelayExecute::Task ObjectDelayExecute::DelayedExecuteAsync(std::function<void()> setAction, float delay) {
    return {DelayHost::Get().StartRoutine(CallAfterRealSeconds(delay, std::move(setAction))), ObjectCallback(delay)};
}

ObjectDelayExecute::Task ObjectDelayExecute::SetAsyncActiveFor(SceneObject& object, float time) {
    object.SetActive(true);
    return SetAsyncActiveAfter(object, time, false);
}

ObjectDelayExecute::Task ObjectDelayExecute::SetAsyncActiveAfter(SceneObject& object, float time, bool state) {
    return DelayedExecuteAsync(Switching(object, state), time);
}

// ---- one more

ObjectCallback ObjectCallback::OnComplete(std::function<void()> action) const {
    if (_behaviour) return ObjectDelayExecute::DelayedExecute(*_behaviour, std::move(action), _delay);
    return ObjectDelayExecute::DelayedExecuteAsync(std::move(action), _delay).callback;
}
