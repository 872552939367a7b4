#include "scenes/actions/late_steps.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/objects/scene_object.h"
#include "interface/inventory_object_data.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_enable_event.h"

#include <algorithm>
#include <map>

namespace {

// Tells whether they are over, once they have begun; it is called as what they give and save. Empty: they have nothing
// that could be lost.
std::string KeyOf(const StepList& steps) {
    std::string key;
    if (!ChangesTheStory(steps)) return key;
    for (const ActionStep& step : steps)
        if (ChangesTheStory({step}))
            key += "_" + (step.InvObj ? step.InvObj->FileName() + std::to_string(step.Int) : step.String1);
    return SceneTransition::CurrentSceneName() + "_late" + key;
}

void Save(const std::string& key, bool areOver) {
    if (key.empty()) return;
    SaverAdapter::SetBool(key, areOver);
    SaverAdapter::Save();
}

std::map<std::string, std::weak_ptr<const bool>> s_underWay;  // by their keys

}  // namespace

RoutineHandle LateSteps::Run(const StepList& steps, const Ref<SceneObject>& action, std::function<void()> then) {
    const std::string key = KeyOf(steps);
    const auto underWay = std::make_shared<const bool>(true);
    s_underWay[key] = underWay;
    Save(key, false);
    return Executor::Execute(steps, action, [key, underWay, then = std::move(then)] {
        Save(key, true);
        if (then) then();
    });
}

void LateSteps::Load(const StepList& steps, const Ref<SceneObject>& action) {
    const std::string key = KeyOf(steps);
    if (key.empty() || SaverAdapter::GetBool(key) || !s_underWay[key].expired())
        Executor::Load(steps, action);
    else
        Run(steps, action);
}

bool LateSteps::AreBrokenOff(const StepList& steps) {
    const std::string key = KeyOf(steps);
    return !key.empty() && SaverAdapter::HasKey(key) && !SaverAdapter::GetBool(key) && s_underWay[key].expired();
}

bool LateSteps::AreToBeSaved(const StepList& steps) {
    return std::ranges::any_of(
        steps, [](const ActionStep& step) { return step.Steptype == STEPTYPE::SAVEACTION && !step.IsEventDone(); });
}

StepList LateSteps::BranchThatRan(const StepList& steps) {
    const StepList next = Executor::GetAvailableSteps(steps);
    if (!HasSaveAction(next) || !AreToBeSaved(next)) return next;
    const auto opens = [](const ActionStep& step) { return step.IsLogicStep(); };
    for (auto begin = steps.begin(); begin != steps.end();) {
        const auto end = std::find_if(begin, steps.end(), opens);
        const StepList branch(begin, end);
        if (HasSaveAction(branch) && !AreToBeSaved(branch)) return branch;
        begin = std::find_if_not(end, steps.end(), opens);
    }
    return next;
}

bool LateSteps::IsOwed(const SceneObject* object, bool isAskedFor) {
    const auto* event = object && !object->IsActive() ? object->Get<OnEnableEvent>() : nullptr;
    if (!event || !HasSaveAction(event->ActionSteps()) || event->IsDone()) return false;
    if (Executor::IsTooEarly(event->ActionSteps())) return isAskedFor;
    return AreToBeSaved(BranchThatRan(event->ActionSteps()));  // it may save others instead of itself
}

// ---- of events

namespace {

std::string KeyOfRest(const SceneObject& event) {
    return PlayerInfo::GetEventObjectSaveDestination(event) + "_rest_" + event.Name();
}

// All its lists that save something, one behind the other. The condition between them keeps each to itself.
StepList StepsOf(const SceneObject& event) {
    StepList steps;
    for (const ActionList* list : event.GetAll<ActionList>()) {
        if (!HasSaveAction(list->ActionSteps())) continue;
        if (!steps.empty()) steps.emplace_back();
        steps.insert(steps.end(), list->ActionSteps().begin(), list->ActionSteps().end());
    }
    return steps;
}

bool CanBeOwed(const ActionStep& step) {
    return step.Steptype == STEPTYPE::STARTDIALOGUE || step.Steptype == STEPTYPE::AUTOGET || ChangesTheStory({step});
}

// Of the branch that such a place in the list belongs to.
StepList OwedFrom(const StepList& steps, int first) {
    StepList owed;
    for (int i = std::max(first, 0); i < std::ssize(steps) && !steps[i].IsLogicStep(); ++i)
        if (CanBeOwed(steps[i])) owed.push_back(steps[i]);
    return owed;
}

bool IsSavedBy(const StepList& steps, int last) {
    for (int i = last; i >= 0 && !steps[i].IsLogicStep(); --i)
        if (steps[i].Steptype == STEPTYPE::SAVEACTION) return true;
    return false;
}

int PlaceOf(const ActionStep& step, const StepList& steps) {
    const auto isIt = [&step](const ActionStep& other) { return other.Number == step.Number; };
    return static_cast<int>(std::ranges::find_if(steps, isIt) - steps.begin());
}

Routine Give(StepList owed, Ref<SceneObject> event, std::shared_ptr<const bool>) {
    co_await Until{[] { return !SceneTransition::IsLoadingInProgress(); }};
    if (event) Executor::Execute(owed, event);
}

}  // namespace

LateSteps::OfEvent::OfEvent(const Ref<SceneObject>& event) {
    if (!event || !PlayerInfo::Instance) return;
    _steps = StepsOf(*event);
    if (_steps.empty()) return;
    _key = KeyOfRest(*event);
    _underWay = std::make_shared<const bool>(true);
    s_underWay[_key] = _underWay;
}

void LateSteps::OfEvent::Begins(const ActionStep& step) const {
    const int place = PlaceOf(step, _steps);
    if (place == std::ssize(_steps) || !CanBeOwed(step) || !IsSavedBy(_steps, place)) return;
    const StepList rest = OwedFrom(_steps, place + 1);
    if (!rest.empty())
        SaverAdapter::SetInt(_key, PlaceOf(rest.front(), _steps));
    else if (SaverAdapter::HasKey(_key))
        SaverAdapter::DeleteKey(_key);
}

void LateSteps::OfEvent::GiveTheRest(const Ref<SceneObject>& event) {
    const std::string key = KeyOfRest(*event);
    if (!SaverAdapter::HasKey(key) || !s_underWay[key].expired()) return;
    const auto underWay = std::make_shared<const bool>(true);
    s_underWay[key] = underWay;
    Executor::Host(Give(OwedFrom(StepsOf(*event), SaverAdapter::GetInt(key)), event, underWay));
}
