#pragma once

#include "scenes/actions/action_step.h"

#include <functional>

// Steps that come when what has brought them is saved already, as those of a find, of a choice or of a move on a board.
// Whoever leaves before they are over would lose what they give or save, so they run once more when the player comes
// back.
namespace LateSteps {

RoutineHandle Run(const StepList& steps, const Ref<SceneObject>& action = nullptr, std::function<void()> then = {});

// Shows what they have left behind, for who knows that they have been due; or runs what is still owed.
void Load(const StepList& steps, const Ref<SceneObject>& action);

bool AreBrokenOff(const StepList& steps);  // they have begun, and the game was left

}  // namespace LateSteps
