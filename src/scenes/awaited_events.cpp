#include "scenes/awaited_events.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/saved_record.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_enable_event.h"

#include <algorithm>

namespace {

struct Condition {
    std::string Location, Event;
};
BOOST_DESCRIBE_STRUCT(Condition, (), (Location, Event))

struct Branch {
    List<Condition> Conditions;
    bool IsSaving = false;
};
BOOST_DESCRIBE_STRUCT(Branch, (), (Conditions, IsSaving))

struct Awaited {
    std::string Name;
    List<Branch> Branches;
};
BOOST_DESCRIBE_STRUCT(Awaited, (), (Name, Branches))

struct AwaitedList {
    List<Awaited> Events;
};
BOOST_DESCRIBE_STRUCT(AwaitedList, (), (Events))

std::string KeyOf(const std::string& location) { return location + "_awaited"; }

// It was switched off to wait for the next time.
bool IsWaiting(const SceneObject& object) {
    const auto* event = object.Get<OnEnableEvent>();
    return event && !object.IsActive() && object.TimesSwitchedOff() > 0 && Executor::IsTooEarly(event->ActionSteps()) &&
           !event->IsDone();
}

List<Branch> BranchesOf(const StepList& steps) {
    List<Branch> branches;
    for (const ActionStep& step : steps) {
        if (branches.empty() || (step.IsLogicStep() && step.Steptype != STEPTYPE::AND)) branches.emplace_back();
        if (step.IsLogicStep() && step.Steptype != STEPTYPE::ELSE)
            branches.back().Conditions.push_back({step.Location(), step.String1});
        branches.back().IsSaving |= step.Steptype == STEPTYPE::SAVEACTION;
    }
    return branches;
}

// The first branch that holds is the one that runs.
bool HasTimeCome(const Awaited& event) {
    const auto holds = [](const Branch& branch) {
        return std::all_of(branch.Conditions.begin(), branch.Conditions.end(), [](const Condition& condition) {
            return PlayerInfo::IsEventDone(condition.Location, condition.Event);
        });
    };
    const auto next = std::find_if(event.Branches.begin(), event.Branches.end(), holds);
    return next != event.Branches.end() && next->IsSaving;
}

}  // namespace

void AwaitedEvents::Save(const std::string& location, const AreaController::Objects& events) {
    AwaitedList awaited;
    for (const auto& event : events)
        if (event && IsWaiting(*event))
            awaited.Events.push_back({event->Name(), BranchesOf(event->Get<OnEnableEvent>()->ActionSteps())});
    if (!awaited.Events.empty())
        SaverAdapter::SetString(KeyOf(location), ToJson(awaited));
    else if (SaverAdapter::HasKey(KeyOf(location)))
        SaverAdapter::DeleteKey(KeyOf(location));
}

std::vector<std::string> AwaitedEvents::WhoseTimeHasCome(const std::string& location) {
    if (!SaverAdapter::HasKey(KeyOf(location))) return {};
    AwaitedList awaited;
    for (const std::string& problem : FromJson(SaverAdapter::GetString(KeyOf(location)), awaited))
        Report::Warning("what is awaited in " + location + ": " + problem);
    std::vector<std::string> names;
    for (const Awaited& event : awaited.Events)
        if (HasTimeCome(event) && !PlayerInfo::IsEventDone(location, event.Name)) names.push_back(event.Name);
    return names;
}
