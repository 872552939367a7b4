#pragma once

#include <string>
#include <vector>

// A lamp burns for every thing of wonder that is awake. Which ones are is known by the events of their rooms.
namespace Lamps {

std::vector<std::string> Rooms();  // with things of wonder: those on the floor plan that are open to visitors
int BurningIn(const std::string& room);
int Burning();  // in the whole house

}  // namespace Lamps
