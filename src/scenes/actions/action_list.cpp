#include "scenes/actions/action_list.h"

#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/named_types.h"
#include "engine/reflection/register.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/late_steps.h"
#include "scenes/zz_controller.h"

#include <algorithm>

bool ActionList::IsDone() const {
    const auto save = std::find_if(_actionSteps.begin(), _actionSteps.end(),
                                   [](const ActionStep& step) { return step.Steptype == STEPTYPE::SAVEACTION; });
    const bool isElsewhere = save != _actionSteps.end() && save->Bool;
    return isElsewhere ? save->IsEventDone() : PlayerInfo::IsEventDone(Object());
}

bool ActionList::IsDoneForGood() const { return Object().Tag() == "Action" && IsDone(); }

// Its object may have other lists, and one of them was done.
void ActionList::Load() {
    const std::string here = PlayerInfo::GetEventObjectSaveDestination(Object());
    const auto hasSaved = [&here](const ActionStep& step) {
        return step.Steptype == STEPTYPE::SAVEACTION &&
               PlayerInfo::HasHappened(step.String2.empty() ? here : step.String2, step.String1);
    };
    if (std::ranges::none_of(_actionSteps, hasSaved)) return;
    Executor::Load(LateSteps::BranchThatRan(_actionSteps), Object());
    LateSteps::OfEvent::GiveTheRest(Object());
}

bool ActionList::IsHintable() { return IsHintableWith(HintWay::Item::Complete); }

bool ActionList::IsHintableWith(HintWay::Item item) {
    const HintWay way(Object());
    if (way.Zone() && !way.Zone()->Object().IsActiveInHierarchy()) {
        const auto* zoom = dynamic_cast<ZZController*>(way.Zone());
        const bool isGateThere = !zoom || (zoom->Gate() && zoom->Gate()->IsActiveInHierarchy());
        if (!isGateThere || !way.IsOpen(item)) return false;
    }
    return Object().IsActive() && !PlayerInfo::IsEventDone(Object());
}

std::vector<SceneObject*> ActionList::GetHintTarget(bool& isResetHint) {
    return GetHintTargetIf(Object().IsActiveInHierarchy(), HintWay::Item::Found, isResetHint);
}

std::vector<SceneObject*> ActionList::GetHintTargetIf(bool isHere, HintWay::Item item, bool& isResetHint) {
    if (isHere) {
        isResetHint = true;
        return {&Object()};
    }
    const HintWay way(Object());
    const std::vector<SceneObject*> next = way.NextThing(item);
    if (!way.Zone() && next.empty())
        Report::Warning(ReadableName(typeid(*this)) + ": " + GetName() + " has no root and is inactive in hierarchy");
    return next;
}

REGISTER_COMPONENT(ActionList);
