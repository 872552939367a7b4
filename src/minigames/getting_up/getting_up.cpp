#include "minigames/getting_up/getting_up.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

// ---- the state

MmgBreakinglock3State MmgBreakinglock3Stage::GetDefaultState() {
    return {{}, std::vector<int>(_lockparts.size()), static_cast<int>(_picklockPositions.size()) - 1};
}

MmgBreakinglock3State MmgBreakinglock3Stage::GetSolvedState() const {
    State state = _state;
    for (int i = 0; i < Count(); ++i) state.LockpartsTouchCounter[i] = _lockparts[i].NumberOfNeededTouches;
    return state;
}

bool MmgBreakinglock3Stage::IsValid(const State& state) const {
    for (int i = 0; i < Count(); ++i) {
        const int touches = state.LockpartsTouchCounter[i];
        if (touches < 0 || touches > _lockparts[i].NumberOfNeededTouches) return false;
    }
    return state.PicklockPosition >= 0 && state.PicklockPosition < std::ssize(_picklockPositions);
}

int MmgBreakinglock3Stage::Finished() const {
    int finished = 0;
    for (int i = 0; i < Count(); ++i) finished += IsFinished(_state, i) ? 1 : 0;
    return finished;
}

void MmgBreakinglock3Stage::UpdateState(const State& state) {
    Tween::KillAllOf(_picklock);
    ShowIfSet(_picklock, {}, true);
    _picklock->SetLocalPosition(_picklockPositions[state.PicklockPosition]);
    for (int i = 0; i < Count(); ++i) {
        Lockpart& part = _lockparts[i];
        part.NotEnoughSteps.Undo();
        part.OutOfTurnSteps.Undo();
        part.WasTouched |= IsFinished(state, i);
        if (!part.WasTouched) continue;
        if (!IsFinished(state, i) && part.ResetSteps.empty()) part.OnPicklockTouchSteps.Undo();
        (IsFinished(state, i) ? part.OnPicklockTouchSteps : part.ResetSteps).Show();
    }
    ShowMissingTouches(state, 0);
}

void MmgBreakinglock3Stage::ShowMissingTouches(const State& state, float seconds) {
    for (int i = 0; i < Count(); ++i) {
        const int missing = _lockparts[i].NumberOfNeededTouches - state.LockpartsTouchCounter[i];
        const auto& pictures = _lockparts[i].MissingTouches;
        for (int touch = 0; touch < std::ssize(pictures); ++touch)
            FadeLight(pictures[touch], touch < missing, seconds).TiedTo(Object());
    }
}

// ---- play

void MmgBreakinglock3Stage::MovePicklock(int direction) {
    Wish([this, direction] { return GoTo(_state.PicklockPosition + direction); });
}

void MmgBreakinglock3Stage::TryLockpart() {
    Wish([this] { return Touch(); });
}

void MmgBreakinglock3Stage::GoAndTry(int part) {
    if (part != _state.PicklockPosition) Wish([this, part] { return GoTo(part); });
    TryLockpart();
}

Routine MmgBreakinglock3Stage::GoTo(int position) {
    if (position < 0 || position >= std::ssize(_picklockPositions)) co_return;
    _state.PicklockPosition = position;
    RaiseStateUpdateEvent();
    PlayIfSet(_moveSound);
    co_await Tween::MoveLocal(_picklock, _picklockPositions[position], _picklockSideMoveTime).TiedTo(Object());
}

Routine MmgBreakinglock3Stage::Touch() {
    RunSteps(_picklockSteps);
    const int part = _state.PicklockPosition;
    if (part >= Count() || IsFinished(_state, part)) co_return;

    Lockpart& touched = _lockparts[part];
    touched.WasTouched = true;
    const bool isInTurn = touched.ClickOrderIndex == Finished();
    const bool isEnough = isInTurn && _state.LockpartsTouchCounter[part] + 1 == touched.NumberOfNeededTouches;
    co_await RunSteps(touched.OnPicklockTouchSteps);
    if (!isInTurn)
        RefuseTurn(touched);
    else if (!isEnough)
        RunSteps(touched.NotEnoughSteps);
    if (!isEnough) co_await SpringBack(touched);

    if (isInTurn)
        ++_state.LockpartsTouchCounter[part];
    else
        _state.LockpartsTouchCounter.assign(_lockparts.size(), 0);
    RaiseStateUpdateEvent();
    ShowMissingTouches(_state, 0.2f);
}

void MmgBreakinglock3Stage::RefuseTurn(const Lockpart& touched) {
    RunSteps(touched.OutOfTurnSteps);
    for (int i = 0; i < Count(); ++i)
        if (IsFinished(_state, i)) SpringBack(_lockparts[i]);
}

// An author may have left out how.
RoutineHandle MmgBreakinglock3Stage::SpringBack(const Lockpart& part) {
    if (part.ResetSteps.empty()) part.OnPicklockTouchSteps.Undo();
    return RunSteps(part.ResetSteps);
}

// All that changes on a reset or a skip does so at the same time.
Routine MmgBreakinglock3Stage::SpringTo(State state) {
    ShowMissingTouches(state, 0.2f);
    RoutineHandle first;
    for (int i = 0; i < Count(); ++i) {
        if (IsFinished(state, i) == IsFinished(_state, i)) continue;
        _lockparts[i].WasTouched = true;
        const RoutineHandle part =
            IsFinished(state, i) ? RunSteps(_lockparts[i].OnPicklockTouchSteps) : SpringBack(_lockparts[i]);
        if (!first.IsRunning()) first = part;
    }
    co_await first;
    if (state.PicklockPosition != _state.PicklockPosition)
        co_await Tween::MoveLocal(_picklock, _picklockPositions[state.PicklockPosition], _picklockSideMoveTime)
            .TiedTo(Object());
}

REGISTER_COMPONENT(MmgBreakinglock3Stage);
