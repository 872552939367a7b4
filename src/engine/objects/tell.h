#pragma once

#include "engine/objects/interfaces.h"
#include "engine/objects/missing.h"
#include "engine/objects/scene_object.h"

enum class Whom { Active, HiddenToo };

// Calls every enabled component of the object that has the given interface, in component order. They
// may do anything to the object meanwhile, also put it away. False if there was none.
template <class Interface, class Call>
bool Tell(SceneObject& object, Whom whom, Call call) {
    if (whom == Whom::Active && !object.IsActiveInHierarchy()) return false;
    std::vector<Ref<Component>> components;
    for (Component* component : object.Components())
        if (HasAny<Interface>(*component)) components.push_back(component);

    bool isHeard = false;
    for (const auto& component : components) {
        if (!component || !component->IsEnabled()) continue;
        isHeard = true;
        try {
            call(*dynamic_cast<Interface*>(component.Get()));
        } catch (...) {
            ReportFailure(component.Get(), "being told something");
        }
    }
    return isHeard;
}
