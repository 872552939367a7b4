#include "scenes/actions/action_step.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "scenes/actions/step_executor.h"

#include <algorithm>

bool ActionStep::IsLogicStep() const { return Steptype <= STEPTYPE::AND; }

bool ActionStep::IsLoadingStep() const { return !IsLogicStep() && StepExecutorOf(Steptype).IsLoadingStep(); }

std::string ActionStep::Location() const { return String2.empty() ? SceneTransition::CurrentSceneName() : String2; }

bool ActionStep::IsEventDone() const { return PlayerInfo::IsEventDone(Location(), String1); }

bool HasSaveAction(const StepList& steps) {
    return std::any_of(steps.begin(), steps.end(),
                       [](const ActionStep& step) { return step.Steptype == STEPTYPE::SAVEACTION; });
}
