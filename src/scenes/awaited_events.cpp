#include "scenes/awaited_events.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/saved_record.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/gate_controllers.h"
#include "scenes/location_events.h"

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

struct Way {
    std::string Name, Scene;
};
BOOST_DESCRIBE_STRUCT(Way, (), (Name, Scene))

struct AwaitedList {
    List<Awaited> Events;
    List<Awaited> Refusing;  // what only says what is missing, until its time has come
    List<Way> Ways;          // to searches and games in which nothing could be done yet
};
BOOST_DESCRIBE_STRUCT(AwaitedList, (), (Events, Refusing, Ways))

std::string KeyOf(const std::string& location) { return location + "_awaited"; }

bool IsWaiting(const SceneObject& object) {
    const auto* event = object.Get<OnEnableEvent>();
    return event && event->WasAskedTooEarly() && !event->IsDone();
}

// What the player can press or use there, if it may refuse.
const StepList* RefusingSteps(const SceneObject& object) {
    const auto all = object.GetAll<IHintable>();
    const auto* event =
        all.empty() ? nullptr : dynamic_cast<ActionList*>(LocationEvents::GetPriorityIHintable(object, all));
    if (!event || dynamic_cast<const OnEnableEvent*>(event) || !object.IsActive()) return nullptr;
    const StepList& steps = event->ActionSteps();
    const bool canCount = std::ranges::any_of(
        steps, [&](const ActionStep& step) { return step.Steptype == AwaitedEvents::WhatCounts(steps); });
    return canCount && steps[0].IsLogicStep() ? &steps : nullptr;
}

// What is wanted behind it may be found later. Rooms speak for themselves.
bool IsWayInVain(GateToSceneController* gate) {
    return gate && SceneKind::IsBoard(gate->SceneName()) && gate->IsReached() && !gate->IsHintable() &&
           !PlayerInfo::IsEventDone(gate->Object());
}

List<Branch> BranchesOf(const StepList& steps) {
    List<Branch> branches;
    for (const ActionStep& step : steps) {
        if (branches.empty() || (step.IsLogicStep() && step.Steptype != STEPTYPE::AND)) branches.emplace_back();
        if (step.IsLogicStep() && step.Steptype != STEPTYPE::ELSE)
            branches.back().Conditions.push_back({step.Location(), step.String1});
        branches.back().IsSaving |= step.Steptype == AwaitedEvents::WhatCounts(steps);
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

STEPTYPE AwaitedEvents::WhatCounts(const StepList& steps) {
    return HasSaveAction(steps) ? STEPTYPE::SAVEACTION : STEPTYPE::STARTDIALOGUE;
}

void AwaitedEvents::Save(const std::string& location, const AreaController::Objects& events) {
    AwaitedList awaited;
    for (const auto& event : events) {
        if (!event) continue;
        if (IsWaiting(*event))
            awaited.Events.push_back({event->Name(), BranchesOf(event->Get<OnEnableEvent>()->ActionSteps())});
        else if (const StepList* steps = RefusingSteps(*event))
            awaited.Refusing.push_back({event->Name(), BranchesOf(*steps)});
        else if (auto* gate = event->Get<GateToSceneController>(); SceneKind::IsRoom(location) && IsWayInVain(gate))
            awaited.Ways.push_back({event->Name(), gate->SceneName()});
    }
    if (!awaited.Events.empty() || !awaited.Refusing.empty() || !awaited.Ways.empty())
        SaverAdapter::SetString(KeyOf(location), ToJson(awaited));
    else if (SaverAdapter::HasKey(KeyOf(location)))
        SaverAdapter::DeleteKey(KeyOf(location));
}

static AwaitedList Read(const std::string& location) {
    AwaitedList awaited;
    if (!SaverAdapter::HasKey(KeyOf(location))) return awaited;
    for (const std::string& problem : FromJson(SaverAdapter::GetString(KeyOf(location)), awaited))
        Report::Warning("what is awaited in " + location + ": " + problem);
    return awaited;
}

std::vector<std::string> AwaitedEvents::WhoseTimeHasCome(const std::string& location) {
    std::vector<std::string> names;
    const AwaitedList awaited = Read(location);
    for (const Awaited& event : awaited.Events)
        if (HasTimeCome(event) && !PlayerInfo::IsEventDone(location, event.Name)) names.push_back(event.Name);
    for (const Way& way : awaited.Ways)
        if (LocationEvents::IsWorthGoing(way.Scene)) names.push_back(way.Name);
    return names;
}

std::vector<std::string> AwaitedEvents::WhatRefusesYet(const std::string& location) {
    std::vector<std::string> names;
    for (const Awaited& event : Read(location).Refusing)
        if (!HasTimeCome(event)) names.push_back(event.Name);
    return names;
}
