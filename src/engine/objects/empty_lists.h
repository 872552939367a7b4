#pragma once

#include <functional>
#include <string>

class Component;

// For messages about what doesn't fit together: "; Till of shop:counter has no _coins", its authored lists that are
// empty, or else those of the first below it that counts. Nothing if there are none.
std::string EmptyListsOf(const Component& component, const std::function<bool(const Component&)>& counts);
