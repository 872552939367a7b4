#include "scenes/actions/action_step.h"

#include "core/player_info.h"
#include "core/scene_transition.h"

#include <algorithm>

bool ActionStep::IsLogicStep() const { return Steptype <= STEPTYPE::AND; }

bool ActionStep::IsLoadingStep() const {
    switch (Steptype) {
        case STEPTYPE::REMOVEFROMLOCATION:
        case STEPTYPE::ADDTOINVENTORY:
        case STEPTYPE::PUTONLOCATION:
        case STEPTYPE::SETINPUT:
        case STEPTYPE::PLAYANIMATION:
        case STEPTYPE::PLAYSPINEANIMATION:
        case STEPTYPE::ADDMULTITOINVENTORY:
        case STEPTYPE::BLOCKLOCATION:
        case STEPTYPE::CHANGESTATICANIM:
        case STEPTYPE::SHOWCUTSCENE:
            return true;
        default:
            return false;
    }
}

std::string ActionStep::Location() const { return String2.empty() ? SceneTransition::CurrentSceneName() : String2; }

bool ActionStep::IsEventDone() const { return PlayerInfo::IsEventDone(Location(), String1); }

bool HasSaveAction(const StepList& steps) {
    return std::any_of(steps.begin(), steps.end(),
                       [](const ActionStep& step) { return step.Steptype == STEPTYPE::SAVEACTION; });
}
