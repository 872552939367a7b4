#include "scenes/actions/executor.h"

#include "core/log.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/drawing/drawable.h"
#include "engine/input/touchable.h"
#include "engine/reflection/register.h"
#include "scenes/actions/late_steps.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/location_controller.h"
#include "scenes/zone_controller_base.h"

#include <algorithm>
#include <exception>

// ---- which branch

int Executor::GetIndexOfAvailableStep(const StepList& steps) {
    const int count = static_cast<int>(steps.size());
    if (count == 0) return -1;
    if (!steps[0].IsLogicStep()) return 0;

    for (int i = 0; i < count;) {
        const ActionStep& opening = steps[i++];
        if (!opening.IsLogicStep() || opening.Steptype == STEPTYPE::AND) continue;
        if (opening.Steptype != STEPTYPE::ELSE) {
            if (!opening.IsEventDone()) continue;
            while (i < count && steps[i].Steptype == STEPTYPE::AND && steps[i].IsEventDone()) ++i;
            if (i == count || steps[i].Steptype == STEPTYPE::AND) continue;
        }
        return i < count && !steps[i].IsLogicStep() ? i : -1;
    }
    return -1;
}

StepList Executor::GetAvailableSteps(const StepList& steps) {
    const int first = GetIndexOfAvailableStep(steps);
    if (first == -1) return {};
    const auto begin = steps.begin() + first;
    return {begin, std::find_if(begin, steps.end(), [](const ActionStep& step) { return step.IsLogicStep(); })};
}

bool Executor::IsTooEarly(const StepList& steps) {
    return HasSaveAction(steps) && !HasSaveAction(GetAvailableSteps(steps));
}

// ---- events that were switched on too early

static List<Ref<SceneObject>> s_tooEarly;

// The same thing may have other lists, and stays where it is if it was only pressed.
static bool HappensByItself(const StepList& steps, const SceneObject& action) {
    const auto* event = action.Get<OnEnableEvent>();
    return event && std::ranges::equal(event->ActionSteps(), steps, {}, &ActionStep::Number, &ActionStep::Number);
}

// Only an event that is nothing else is switched off though it has answered.
static void LetItBeEnabledAgain(const Ref<SceneObject>& action, bool hasAnswered) {
    if (!action) return;
    const bool isMore = action->GetInChildren<Drawable>() || action->GetInChildren<ITouchable>();
    if (!hasAnswered || !isMore) action->SetActive(false);
    std::erase(s_tooEarly, nullptr);
    s_tooEarly.push_back(action);
}

static bool HasTimeCome(const OnEnableEvent& event) {
    return Executor::GetIndexOfAvailableStep(event.ActionSteps()) != -1 && !Executor::IsTooEarly(event.ActionSteps());
}

// Whoever has switched one on may have saved only afterwards what it waits for. What is done in something carried can
// concern any place.
static void AskAgain(const StepList& steps) {
    const bool isCarried = std::ranges::any_of(
        steps, [](const ActionStep& step) { return step.Steptype == STEPTYPE::SAVEACTION && step.Bool; });
    for (const auto& object : std::vector(s_tooEarly)) {
        if (!object) continue;
        const bool isPutOn = std::ranges::any_of(steps, [&](const ActionStep& step) {
            return step.Steptype == STEPTYPE::PUTONLOCATION && step.Obj == object;
        });
        auto& event = *object->Get<OnEnableEvent>();
        const bool isThere = object->IsActiveInHierarchy();
        if (!(isCarried || isPutOn || isThere) || !HasTimeCome(event) || std::erase(s_tooEarly, object) == 0) continue;
        isThere ? event.HandleEnabled() : object->SetActive(true);
    }
}

// ---- running

RoutineHandle Executor::Host(Routine routine) {
    if (Instance) return Instance->StartRoutine(std::move(routine));
    Report::Error("An action was to run, but there is no Executor in the game");
    return {};
}

RoutineHandle Executor::Execute(const StepList& actionSteps, const Ref<SceneObject>& action,
                                std::function<void()> executionComplete) {
    return Host(Run(actionSteps, action, std::move(executionComplete)));
}

Executor::Running Executor::Begin() {
    std::erase_if(_runs, [](const auto& run) { return run.expired(); });
    auto running = std::make_shared<const bool>(true);
    _runs.push_back(running);
    return running;
}

int Executor::CountRuns() const {
    return static_cast<int>(std::count_if(_runs.begin(), _runs.end(), [](const auto& run) { return !run.expired(); }));
}

static void TakeOutOfCloseUps(SceneObject& action) {
    for (SceneObject* object = &action; object; object = object->Parent())
        if (auto* zone = object->Get<ZoneControllerBase>()) zone->RemoveActionFromListInLoadingMode(action);
}

// A list may save others than its own event: how a talk began is done when the talk is over.
static std::vector<Ref<SceneObject>> SavedBy(const StepList& steps, const Ref<SceneObject>& action) {
    std::vector<Ref<SceneObject>> saved = {action};
    if (!LocationController::Current) return saved;
    for (const auto& event : LocationController::Current->AreaEvents()) {
        const auto saves = [&](const ActionStep& step) {
            return step.Steptype == STEPTYPE::SAVEACTION && !step.Bool && event && step.String1 == event->Name();
        };
        if (event != action && std::ranges::any_of(steps, saves)) saved.push_back(event);
    }
    return saved;
}

// The steps are a copy: the scene that they were authored in may be gone before the last one.
Routine Executor::Run(StepList steps, Ref<SceneObject> action, std::function<void()> executionComplete) {
    const std::string name = action ? action->Name() : "";
    const int papersBefore = OpenPaper::CountOpened();
    Running running = Instance->Begin();
    Log::Info(Log::LogType::Developer, "Execute (" + name + "). Total: " + std::to_string(Instance->CountRuns()));
    const auto end = [&] {
        running.reset();
        if (Instance)
            Log::Info(Log::LogType::Developer,
                      "Execute Completed (" + name + "). Total " + std::to_string(Instance->CountRuns()));
        if (executionComplete) executionComplete();
    };

    const bool isTooEarly = IsTooEarly(steps);
    const Ref<SceneObject> enabled = action && HappensByItself(steps, *action) ? action : nullptr;
    std::erase(s_tooEarly, enabled);  // until it has answered
    steps = GetAvailableSteps(steps);
    if (steps.empty()) {
        LetItBeEnabledAgain(enabled, false);
        end();
        co_return;
    }

    Ref<ZoneControllerBase> zone;
    if (PlayerInfo::Instance) {
        zone = PlayerInfo::Instance->ActiveZone();
        if (action && zone) zone->NotifyAboutEventExecution(*action);
        if (action) PlayerInfo::Instance->OnExecutableEventChanged(action->Name());
    }

    const LateSteps::OfEvent lateSteps(action);
    for (const ActionStep& next : steps) {
        lateSteps.Begins(next);
        const StepWatch step(papersBefore);
        CarryOut(next, step.Step());
        const auto isOver = [&step] { return step.IsOver(); };
        co_await Until(isOver);
    }

    const bool isInTime =  // by now
        isTooEarly && enabled && enabled->IsActive() && HasTimeCome(*enabled->Get<OnEnableEvent>());
    if (isTooEarly && !isInTime) LetItBeEnabledAgain(enabled, true);
    end();
    if (isInTime && enabled) enabled->Get<OnEnableEvent>()->HandleEnabled();
    if (HasSaveAction(steps)) AskAgain(steps);
    if (!action || !HasSaveAction(steps)) co_return;
    for (const auto& saved : SavedBy(steps, action)) {
        if (zone && saved) zone->RemoveActionFromList(*saved);
        if (saved) TakeOutOfCloseUps(*saved);  // it may lie in one that isn't open
    }
    if (action && zone && Instance) Instance->OnActionExecuteAndSave(*action);
}

void Executor::CarryOut(const ActionStep& step, const StepInProgress& progress) {
    Remember(step);
    try {
        StepExecutorOf(step.Steptype).Execute(step, progress);
    } catch (const std::exception& error) {
        Report::Error(std::string("An action step failed: ") + error.what());
    }
}

// ---- again and again

void Executor::Repeat(const BoundEvent<>& event) {
    std::vector<Ref<SceneObject>> taken;
    for (const BoundCall& call : event.Calls())
        if (const SceneObject* thing = call.Object(); thing && IsTaken(*thing)) taken.emplace_back(call.Object());
    event();
    for (const auto& thing : taken)
        if (thing) thing->SetActive(false);
}

void Executor::Repeat(StepList steps) {
    std::erase_if(steps, [](const ActionStep& step) {
        return step.Steptype == STEPTYPE::PUTONLOCATION && step.Obj && IsTaken(*step.Obj);
    });
    Execute(steps);
}

// ---- coming back to what is done

static bool Takes(STEPTYPE kind) { return kind == STEPTYPE::ADDTOINVENTORY || kind == STEPTYPE::ADDMULTITOINVENTORY; }

void Executor::Load(const StepList& steps, const Ref<SceneObject>& action) {
    const StepList available = GetAvailableSteps(steps);
    if (available.empty()) return;
    for (const ActionStep& step : available) {
        if (!step.IsLoadingStep()) continue;
        Remember(step);
        // What was taken is gone from here; the inventory knows the rest.
        StepExecutorOf(Takes(step.Steptype) ? STEPTYPE::REMOVEFROMLOCATION : step.Steptype).Load(step);
    }
    if (action) TakeOutOfCloseUps(*action);
}

// ---- taking it back

namespace {

// How a step found the thing that it has changed.
struct Found {
    bool IsBy(const ActionStep& by) const { return step == by.Number && thing == by.Obj; }

    unsigned step;
    STEPTYPE kind;
    Ref<SceneObject> thing;
    StepChange what;
    PutsBack putsBack;
};
List<Found> s_found;  // in the order of their steps

}  // namespace

void Executor::Remember(const ActionStep& step) {
    const StepChange what = step.IsLogicStep() ? nullptr : StepExecutorOf(step.Steptype).Changes();
    if (!what || !step.Obj) return;
    std::erase_if(s_found, [](const Found& found) { return !found.thing; });
    if (std::ranges::none_of(s_found, [&](const Found& found) { return found.IsBy(step); }))
        s_found.push_back({step.Number, step.Steptype, step.Obj, what, what(*step.Obj)});
}

// Unless a later step has put it back.
bool Executor::IsTaken(const SceneObject& thing) {
    const auto last = std::find_if(s_found.rbegin(), s_found.rend(), [&](const Found& found) {
        return found.thing == &thing && (Takes(found.kind) || found.kind == STEPTYPE::PUTONLOCATION);
    });
    return last != s_found.rend() && Takes(last->kind);
}

// Steps are taken back in any order: the next one that has changed the same thing then found what this one did.
void Executor::ResetStep(const ActionStep& step) {
    if (step.IsLogicStep()) return;
    StepExecutorOf(step.Steptype).ResetStep(step);
    const auto found = std::ranges::find_if(s_found, [&](const Found& found) { return found.IsBy(step); });
    if (found == s_found.end() || !step.Obj) return;
    const auto next = std::find_if(found + 1, s_found.end(), [&](const Found& later) {
        return later.thing == found->thing && later.what == found->what;
    });
    if (next != s_found.end()) next->putsBack = found->putsBack;
    const Found undone = *found;
    s_found.erase(found);
    undone.putsBack(*undone.thing);
}

// ---- a system of the game

void Executor::Initialize() {
    Instance = this;
    SceneTransition::IsAnybodyBusy.Add(this, &Executor::TellWhetherBusy);
    _isInitialized = true;
}

void Executor::Load() {
    _isLoaded = true;
    OnInitialized();
}

void Executor::Unload() {
    OnCheaterChangeScene();
    _isLoaded = false;
}

// The list that has called this, if any, still runs on to its next wait, but nobody waits for it any more.
void Executor::OnCheaterChangeScene() {
    StopAllRoutines();
    _runs.clear();
}

void Executor::StopAndDestroy() {
    Instance = nullptr;
    Unload();
    World::Get().Destroy(Object());
}

REGISTER_COMPONENT(Executor);
