#pragma once

#include <typeinfo>

class Component;
class SceneObject;

// Some components only help others. A field that wants such a one gets it, though the scene has laid out none there:
//
//     static const bool s_isGroupMade = MakeWhereWanted<CanvasGroup>();   // beside its registration
using MakeComponent = Component& (*)(SceneObject& object);
bool MakeWhereWanted(const std::type_info& type, MakeComponent make);

template <class T>
bool MakeWhereWanted() {
    return MakeWhereWanted(typeid(T), [](SceneObject& object) -> Component& { return T::Of(object); });
}
