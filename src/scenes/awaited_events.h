#pragma once

#include "scenes/actions/action_step.h"
#include "scenes/area_controller.h"

// What happens by itself in a location as soon as something is done elsewhere, and was asked too early. Its conditions
// are kept with the location, so that whoever has met them since is known to be awaited there.
namespace AwaitedEvents {

void Save(const std::string& location, const AreaController::Objects& events);  // as the player leaves
std::vector<std::string> WhoseTimeHasCome(const std::string& location);
std::vector<std::string> WhatRefusesYet(const std::string& location);  // and would only say what is missing

// The kind of step that a list is for. Talks save by themselves what was told.
STEPTYPE WhatCounts(const StepList& steps);

}  // namespace AwaitedEvents
