#include "kits/stages/stage_controller_base.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/missing.h"
#include "interface/interface_controller.h"
#include "kits/close_up.h"
#include "kits/stages/stage_tasks.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"
#include "scenes/zone_controller_base.h"

namespace {

// Nothing moves on behind them, or in a close-up that still opens. None comes up as long as something does: it would
// take the very press that was timed.
Routine OnceTipsAreRead(const AMgStageControllerBase* stage, Routine run) {
    co_await Until([stage] {
        return !InterfaceController::IsRequestPerforming() && InterfaceController::GetQueueSize() == 0 &&
               !IsOpeningOrClosing(stage->Object());
    });
    const auto quiet = InterfaceController::KeepQuiet();
    co_await std::move(run);
}

}  // namespace

std::string AMgStageControllerBase::InfoString() const {
    return _infoString.IsEmpty() ? "" : LocalizationController::GetLocalizedString(_infoString);
}

void AMgStageControllerBase::InitBeginTasks() {
    SetOpen(false);
    MgStageTasksSequence::InitTasks(_beginTasks);
    for (const auto& task : _endTasks)
        if (auto* fade = dynamic_cast<MgStageTaskFade*>(task.get())) fade->LeavePressesUntilThen();
}

void AMgStageControllerBase::LoadSteps() {
    MgStageTasksSequence::LoadTasks(_beginTasks);
    SetOpen(StaysOpen());
    MgStageTasksSequence::LoadTasks(_endTasks);
}

void AMgStageControllerBase::BeginStage(Callback onComplete) {
    _isActiveStage = true;
    _isInterrupted = false;
    SetOpen(true);
    _beginTasksSequence.Run(_beginTasks, std::move(onComplete));
}

void AMgStageControllerBase::StartRun() {
    StopRun();
    _isInterrupted = false;
    _run = StartRoutine(OnceTipsAreRead(this, Run()));
}

void AMgStageControllerBase::Interrupt() {
    StopRun();
    PutBack();
    BreakOffSteps();
    _isInterrupted = true;
}

RoutineHandle AMgStageControllerBase::RunSteps(const StepList& steps) {
    if (steps.empty()) return {};
    std::erase_if(_runningSteps, [](const RunningSteps& former) { return !former.run.IsRunning(); });
    RoutineHandle run = steps.Run();
    if (ChangesTheStory(steps)) return run;
    if (run.IsRunning()) _runningSteps.push_back({run, [steps] { steps.Show(); }});
    Remember(steps);
    return run;
}

void AMgStageControllerBase::ShowSteps(const StepList& steps) {
    if (steps.empty()) return;
    steps.Show();
    if (!ChangesTheStory(steps)) Remember(steps);
}

void AMgStageControllerBase::Remember(const StepList& steps) {
    const unsigned number = steps.front().Number;
    std::erase_if(_formerSteps, [number](const FormerSteps& former) { return former.number == number; });
    _formerSteps.push_back({number, [steps] { steps.Undo(); }});
}

// The latest first, also what has begun since it was interrupted, or before the game was closed. What lies on the board
// and runs its own steps when it is pressed goes with them.
void AMgStageControllerBase::UndoSteps() {
    BreakOffSteps();
    const std::vector<FormerSteps> all = std::exchange(_formerSteps, {});
    std::for_each(all.rbegin(), all.rend(), [](const FormerSteps& former) { former.undo(); });
    for (const ActionList* event : Object().GetAllInChildren<ActionList>(Search::WithInactive))
        if (dynamic_cast<const IPointerDown*>(event) && !ChangesTheStory(event->ActionSteps()))
            event->ActionSteps().Undo();
}

void AMgStageControllerBase::UndoTasks() {
    ::UndoTasks(_endTasks);
    ::UndoTasks(_beginTasks);
}

void AMgStageControllerBase::BreakOffSteps() {
    for (RunningSteps& running : std::exchange(_runningSteps, {})) {
        if (!running.run.IsRunning()) continue;
        running.run.Stop();
        running.show();
    }
}

bool AMgStageControllerBase::IsFoundLost() { return ShowsItsLoss() && IsLost(); }

void AMgStageControllerBase::FailAgain() { OnStageFailed(); }

// A skip can end the stage while it still begins.
void AMgStageControllerBase::EndStage(Callback onComplete) {
    _isActiveStage = false;
    StopRun();
    if (_beginTasksSequence.IsActive()) {
        _beginTasksSequence.Kill();
        MgStageTasksSequence::LoadTasks(_beginTasks);
    }
    SetOpen(StaysOpen());
    if (!Object().IsActiveInHierarchy()) return _endTasksSequence.Run(_endTasks, std::move(onComplete));
    StartRoutine(TakeLeave(std::move(onComplete)));
}

Routine AMgStageControllerBase::TakeLeave(Callback onComplete) {
    try {
        co_await Farewell();
    } catch (...) {
        ReportFailure(this, "taking leave");
    }
    _endTasksSequence.Run(_endTasks, std::move(onComplete));
}

void AMgStageControllerBase::CompleteAfter(const StepList& steps) {
    if (!steps.empty() && !ChangesTheStory(steps)) Remember(steps);  // a later stage may reset the whole game
    const auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(&_endTasksSequence));
    Executor::Execute(steps, nullptr, [self = Ref<AMgStageControllerBase>(this), lock] {
        lock->Release();
        if (self) self->OnStageCompleted();
    });
}

// Steps go on: what they change may lie outside the game.
void AMgStageControllerBase::OnManagerDisabled() {
    _isActiveStage = false;
    StopRun();
    _beginTasksSequence.Kill();
    _endTasksSequence.Kill();
}

bool AMgStageControllerBase::IsWithinActiveZone() const {
    const ZoneControllerBase* zone = PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone().Get() : nullptr;
    return zone && Object().IsWithin(zone->Object());
}
