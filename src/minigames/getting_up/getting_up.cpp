#include "minigames/getting_up/getting_up.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

// ---- the state

void MmgBreakinglock3Stage::Init() {
    for (const Lockpart& part : _lockparts) _lowest.push_back(part.Bed->LocalPosition().y);
}

MmgBreakinglock3State MmgBreakinglock3Stage::GetDefaultState() {
    return {{}, std::vector<int>(_lockparts.size()), static_cast<int>(_picklockPositions.size()) - 1};
}

MmgBreakinglock3State MmgBreakinglock3Stage::GetSolvedState() const {
    State state = _state;
    for (int i = 0; i < Count(); ++i) state.LockpartsTouchCounter[i] = _lockparts[i].NumberOfNeededTouches;
    return state;
}

int MmgBreakinglock3Stage::Finished() const {
    int finished = 0;
    for (int i = 0; i < Count(); ++i) finished += IsUp(_state, i) ? 1 : 0;
    return finished;
}

// Those who are up are the first ones, and only the next one may have been pushed.
bool MmgBreakinglock3Stage::IsValid(const State& state) const {
    if (state.PicklockPosition < 0 || state.PicklockPosition >= static_cast<int>(_picklockPositions.size()))
        return false;
    int due = 0;
    for (int i = 0; i < Count(); ++i) due += IsUp(state, i) ? 1 : 0;
    for (int i = 0; i < Count(); ++i) {
        const int touches = state.LockpartsTouchCounter[i], turn = _lockparts[i].ClickOrderIndex;
        const int most = turn <= due ? _lockparts[i].NumberOfNeededTouches : 0;
        if (touches < 0 || touches > most || (turn < due && !IsUp(state, i))) return false;
    }
    return true;
}

void MmgBreakinglock3Stage::UpdateState(const State& state) {
    Tween::KillAllOf(_picklock);
    _picklock->SetLocalPosition(_picklockPositions[state.PicklockPosition]);
    Show(state, 0);
}

void MmgBreakinglock3Stage::Show(const State& state, float seconds) {
    for (int i = 0; i < Count(); ++i) {
        const bool isUp = IsUp(state, i);
        Tween::MoveLocalY(_lockparts[i].Bed, HeightOf(i, isUp), seconds).TiedTo(Object());
        Tween::Fade(_lockparts[i].Awake, isUp ? 1 : 0, seconds).TiedTo(Object());
    }
}

// ---- play

void MmgBreakinglock3Stage::MovePicklock(int direction) {
    const int target = _state.PicklockPosition + direction;
    if (!IsActiveStage() || target < 0 || target >= static_cast<int>(_picklockPositions.size())) return;
    _state.PicklockPosition = target;
    RaiseStateUpdateEvent();
    PlayIfSet(_moveSound);
    Tween::MoveLocal(_picklock, _picklockPositions[target], _picklockSideMoveTime).TiedTo(Object());
}

void MmgBreakinglock3Stage::TryLockpart() {
    if (IsActiveStage()) Play(Touch(_state.PicklockPosition));
}

Routine MmgBreakinglock3Stage::Touch(int part) {
    constexpr float Push = 0.22f;
    const bool wasUp = IsUp(_state, part), isInTurn = _lockparts[part].ClickOrderIndex == Finished();
    if (!wasUp && isInTurn) ++_state.LockpartsTouchCounter[part];
    if (!wasUp && !isInTurn) _state.LockpartsTouchCounter.assign(_lockparts.size(), 0);
    RaiseStateUpdateEvent();

    const Vec2 below = _picklockPositions[_state.PicklockPosition];
    PlayIfSet(_touchSound);
    Tween::MoveLocal(_picklock, below + Vec2{0, wasUp ? _lift / 2 : _lift}, Push).TiedTo(Object());
    if (!wasUp) Tween::MoveLocalY(_lockparts[part].Bed, HeightOf(part, true), Push).TiedTo(Object());
    co_await Seconds(Push + 0.08f);
    if (!wasUp) PlayIfSet(IsUp(_state, part) ? _awakeSound : isInTurn ? _asleepSound : _crossSound);
    Tween::MoveLocal(_picklock, below, Push).TiedTo(Object());
    Show(_state, Push);
    co_await Seconds(Push);
}

Routine MmgBreakinglock3Stage::LieDown(State state) {
    constexpr float FallSeconds = 0.4f;
    Tween::MoveLocal(_picklock, _picklockPositions[state.PicklockPosition], FallSeconds).TiedTo(Object());
    Show(state, FallSeconds);
    co_await Seconds(FallSeconds);
}

REGISTER_COMPONENT(MmgBreakinglock3Stage);
