#pragma once

#include <string>

class Component;

// For messages about what doesn't fit together: "; Till of shop:counter has no _coins", its authored lists that are
// empty, or else those of somebody below, if that is asked for. Nothing if there are none.
std::string EmptyListsOf(const Component& component, bool alsoBelow = true);
