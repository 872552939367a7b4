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
    _wishes.Clear();
    Tween::KillAllOf(_picklock);
    _picklock->SetLocalPosition(_picklockPositions[state.PicklockPosition]);
    Show(state, 0);
    for (const Lockpart& part : _lockparts)
        if (part.Excuse) {
            Tween::KillAllOf(part.Excuse);
            Tween::Fade(part.Excuse, 0, 0);
        }
}

// The lighter somebody sleeps, the higher he lies.
float MmgBreakinglock3Stage::HeightOf(const State& state, int part) const {
    constexpr float Restless = 0.2f;
    return _lowest[part] + _lift * (IsUp(state, part) ? 1 : Restless * state.LockpartsTouchCounter[part]);
}

void MmgBreakinglock3Stage::Show(const State& state, float seconds) {
    for (int i = 0; i < Count(); ++i) {
        const Lockpart& part = _lockparts[i];
        const bool isUp = IsUp(state, i);
        Tween::MoveLocalY(part.Bed, HeightOf(state, i), seconds).TiedTo(Object());
        Tween::Fade(part.Awake, isUp ? 1 : 0, seconds).TiedTo(Object());
        Tween::Fade(part.Asleep, isUp ? 0 : 1, seconds).TiedTo(Object());
        const int missing = part.NumberOfNeededTouches - state.LockpartsTouchCounter[i];
        for (int snore = 0; snore < static_cast<int>(part.Snores.size()); ++snore)
            Tween::Fade(part.Snores[snore], snore < missing ? 1 : 0, seconds).TiedTo(Object());
    }
}

// ---- play

void MmgBreakinglock3Stage::MovePicklock(int direction) {
    Wish([this, direction] { return GoTo(_state.PicklockPosition + direction); });
}

void MmgBreakinglock3Stage::TryLockpart() {
    Wish([this] { return Touch(); });
}

void MmgBreakinglock3Stage::PushOut(int part) {
    if (part != _state.PicklockPosition) Wish([this, part] { return GoTo(part); });
    TryLockpart();
}

void MmgBreakinglock3Stage::Wish(std::function<Routine()> move) {
    if (!IsUnderWay()) return;
    _wishes.Add(std::move(move));
    if (IsActiveStage()) Play(_wishes.Follow([this] { return CheckWin(); }));
}

Routine MmgBreakinglock3Stage::GoTo(int part) {
    if (part < 0 || part >= static_cast<int>(_picklockPositions.size())) co_return;
    _state.PicklockPosition = part;
    RaiseStateUpdateEvent();
    PlayIfSet(_moveSound);
    co_await Tween::MoveLocal(_picklock, _picklockPositions[part], _picklockSideMoveTime).TiedTo(Object());
}

Routine MmgBreakinglock3Stage::Touch() {
    constexpr float Push = 0.22f;
    const int part = _state.PicklockPosition;
    const bool wasUp = IsUp(_state, part), isInTurn = _lockparts[part].ClickOrderIndex == Finished();
    if (!wasUp && isInTurn) ++_state.LockpartsTouchCounter[part];
    if (!wasUp && !isInTurn) _state.LockpartsTouchCounter.assign(_lockparts.size(), 0);
    RaiseStateUpdateEvent();

    const Vec2 below = _picklockPositions[part];
    PlayIfSet(_touchSound);
    Tween::MoveLocal(_picklock, below + Vec2{0, wasUp ? _lift / 2 : _lift}, Push).TiedTo(Object());
    if (!wasUp) Tween::MoveLocalY(_lockparts[part].Bed, _lowest[part] + _lift, Push).TiedTo(Object());
    co_await Seconds(Push + 0.08f);
    if (!wasUp) PlayIfSet(IsUp(_state, part) ? _awakeSound : isInTurn ? _asleepSound : _crossSound);
    if (!wasUp && !isInTurn) Excuse(part);
    Tween::MoveLocal(_picklock, below, Push).TiedTo(Object());
    Show(_state, Push);
    co_await Seconds(Push);
}

void MmgBreakinglock3Stage::Excuse(int part) {
    for (int i = 0; i < Count(); ++i) {
        const auto& excuse = _lockparts[i].Excuse;
        if (!excuse) continue;
        Tween::KillAllOf(excuse);
        Tween::Fade(excuse, i == part ? 1 : 0, 0.2f).TiedTo(Object());
    }
    constexpr float Reading = 2.2f;
    if (const auto& excuse = _lockparts[part].Excuse) Tween::Fade(excuse, 0, 0.4f).Delay(Reading).TiedTo(Object());
}

Routine MmgBreakinglock3Stage::LieDown(State state) {
    constexpr float FallSeconds = 0.4f;
    Tween::MoveLocal(_picklock, _picklockPositions[state.PicklockPosition], FallSeconds).TiedTo(Object());
    Show(state, FallSeconds);
    co_await Seconds(FallSeconds);
}

REGISTER_COMPONENT(MmgBreakinglock3Stage);
