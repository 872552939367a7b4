#pragma once

#include "engine/objects/component.h"

#include <typeinfo>
#include <unordered_map>

// Whether the component has one of the interfaces. It is found out once per class: a dynamic_cast takes
// long, above all where the answer is no.
template <class... Interfaces>
bool HasAny(const Component& component) {
    static std::unordered_map<const std::type_info*, bool> known;
    const auto [entry, isNew] = known.try_emplace(&typeid(component));
    if (isNew) entry->second = (dynamic_cast<const Interfaces*>(&component) || ...);
    return entry->second;
}
