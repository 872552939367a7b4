#include "scenes/actions/action_step.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/late_steps.h"

#include <algorithm>
#include <atomic>

bool ActionStep::IsLogicStep() const { return Steptype <= STEPTYPE::AND; }

bool ActionStep::IsLoadingStep() const { return !IsLogicStep() && StepExecutorOf(Steptype).IsLoadingStep(); }

std::string ActionStep::Location() const { return String2.empty() ? SceneTransition::CurrentSceneName() : String2; }

bool ActionStep::IsEventDone() const { return PlayerInfo::IsEventDone(Location(), String1); }

unsigned ActionStep::NextNumber() {
    static std::atomic<unsigned> s_last = 0;  // scenes are read on any thread
    return ++s_last;
}

RoutineHandle StepList::Run(const Ref<SceneObject>& action) const { return LateSteps::Run(*this, action); }

void StepList::Show(const Ref<SceneObject>& action) const {
    if (LateSteps::AreBrokenOff(*this))
        LateSteps::Run(*this, action);
    else
        Executor::Load(*this, action);
}

void StepList::Undo() const { std::for_each(rbegin(), rend(), Executor::ResetStep); }

bool ChangesTheStory(const StepList& steps) {
    return std::any_of(steps.begin(), steps.end(), [](const ActionStep& step) {
        switch (step.Steptype) {
            case STEPTYPE::SAVEACTION:
            case STEPTYPE::ADDTOINVENTORY:
            case STEPTYPE::ADDMULTITOINVENTORY:
            case STEPTYPE::DELETEFROMINVENTORY:
            case STEPTYPE::CHANGEINVENTORY:
            case STEPTYPE::COMPLEXINVINTOGATE:
            case STEPTYPE::SETINVICON:
            case STEPTYPE::CHANGETRAITS:
            case STEPTYPE::DIARYNOTE:
            case STEPTYPE::GOTOLOCATION:
                return true;
            default:
                return false;
        }
    });
}

bool HasSaveAction(const StepList& steps) {
    return std::any_of(steps.begin(), steps.end(),
                       [](const ActionStep& step) { return step.Steptype == STEPTYPE::SAVEACTION; });
}
