#pragma once

#include "scenes/actions/action_step.h"

#include <functional>

// Steps that come when what has brought them is saved already, as those of a find or of a stage that is won. Whoever
// leaves before they are over would lose what they give or save, so they run once more when the player comes back.
namespace LateSteps {

void Run(const StepList& steps, const Ref<SceneObject>& action, std::function<void()> then);
void Load(const StepList& steps, const Ref<SceneObject>& action);  // shows what they have left behind

}  // namespace LateSteps
