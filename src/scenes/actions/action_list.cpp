#include "scenes/actions/action_list.h"

#include "core/player_info.h"
#include "engine/objects/scene_object.h"
#include "scenes/actions/executor.h"

#include <algorithm>

bool ActionList::IsDone() const {
    const auto save = std::find_if(_actionSteps.begin(), _actionSteps.end(),
                                   [](const ActionStep& step) { return step.Steptype == STEPTYPE::SAVEACTION; });
    const bool isElsewhere = save != _actionSteps.end() && save->Bool;
    return isElsewhere ? save->IsEventDone() : PlayerInfo::IsEventDone(Object());
}

bool ActionList::IsDoneForGood() const { return Object().Tag() == "Action" && IsDone(); }

void ActionList::Load() {
    if (HasSaveAction(_actionSteps)) Executor::Load(_actionSteps, Object());
}

std::string ActionList::GetName() {
    if (_hintableName.empty()) _hintableName = Object().Name();
    return _hintableName;
}

bool ActionList::IsHintable() { return Object().IsActive() && !PlayerInfo::IsEventDone(Object()); }

std::vector<SceneObject*> ActionList::GetHintTarget(bool& isResetHint) {
    if (!Object().IsActiveInHierarchy()) return {};
    isResetHint = true;
    return {&Object()};
}
