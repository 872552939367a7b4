#include "minigames/bad_memory/bad_memory.h"

#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

// ---- magnet and key

void PinController::UpdateObjectPosition() {
    const Vec2 place = Input::Get().Position() - Vec2(Object().Position());
    _pin->SetLocalPosition({std::clamp(place.x, -_reach.x, _reach.x), std::clamp(place.y, -_reach.y, _reach.y)});
}

void PinFollower::Chase(Vec2 pin, float seconds) {
    constexpr float Fastest = 200, Wide = 13;
    _swing = std::fmod(_swing + seconds / 0.5f, 6.2831853f);
    const Vec2 way = pin + Vec2{std::cos(_swing), std::sin(_swing)} * Wide - Vec2(Object().LocalPosition());
    const auto step = [&](float far) { return std::clamp(far * 3, -Fastest, Fastest) * seconds; };
    Object().SetLocalPosition(Vec2(Object().LocalPosition()) + Vec2{step(way.x), step(way.y)});
}

void PinFollower::Miss() {
    _miss.Complete();
    _miss = Tween::PunchAngle(Object(), 24, 0.4f).TiedTo(Object());
}

// ---- the state

void MgLockController::Init() {
    _start = _follower->Object().LocalPosition();
    _pin->OnClick.Add(this, &MgLockController::OnClickHandler);
}

bool MgLockController::IsValid(const State& state) const {
    return state.Unlocked >= 0 && state.Unlocked <= Count() && std::abs(state.X) < 683 && std::abs(state.Y) < 384;
}

void MgLockController::UpdateState(const State& state) {
    _sinceStep = _beat = _wished = _shaken = 0;
    _pendulum->SetLocalAngle(0);
    _follower->Object().SetLocalPosition({state.X, state.Y});
    for (int i = 0; i < Count(); ++i) {
        _triggers[i]->Object().SetActive(i == state.Unlocked);
        _triggers[i]->ShowAdd(i == state.Unlocked && state.InTrigger, 0);
    }
    ShowKnots(0);
}

void MgLockController::ShowKnots(float seconds) {
    for (int i = 0; i < Count(); ++i) Tween::Fade(_knots[i], i < _state.Unlocked ? 1 : 0, seconds);
}

// ---- play

Routine MgLockController::Run() {
    constexpr float SavesEvery = 5;
    for (float unsaved = 0;; co_await NextFrame()) {
        const float seconds = Clock::Get().Delta();
        if (seconds == 0 || !IsActiveStage()) continue;
        _pin->UpdateObjectPosition();
        _follower->Chase(_pin->Place(), seconds);
        LookForKey();
        TryKey(seconds);
        if (CheckWin()) continue;
        Swing(seconds);
        KeepOff(seconds);
        _sinceStep += _state.Unlocked > 0 ? seconds : 0;
        if (_sinceStep > _time) Step(-1);
        if ((unsaved += seconds) < SavesEvery) continue;
        unsaved = 0;
        Remember();
    }
}

void MgLockController::Swing(float seconds) {
    const float hurry = 1 + _sinceStep / _time;
    _beat = std::fmod(_beat + seconds * hurry / 0.5f, 6.2831853f);
    _pendulum->SetLocalAngle(std::sin(_beat) * 24);
}

// The key flinches, and has a moment to get away.
void MgLockController::KeepOff(float seconds) {
    constexpr float Reach = 56, Fright = 2;
    _shaken = std::max(0.0f, _shaken - seconds);
    if (_shaken > 0 || (_bob->Position() - _follower->Object().Position()).Length() > Reach) return;
    _shaken = Fright;
    _follower->Miss();
    if (_state.Unlocked > 0)
        Step(-1);
    else
        PlayIfSet(_missSound);
}

void MgLockController::LookForKey() {
    const bool isInside = _triggers[_state.Unlocked]->Holds(_follower->Object().LocalPosition());
    if (isInside == _state.InTrigger) return;
    _state.InTrigger = isInside;
    _triggers[_state.Unlocked]->ShowAdd(isInside);
    Remember();
}

// The key may still be on its way, or swing out of the keyhole just then: so a press counts for a moment.
void MgLockController::OnClickHandler() {
    constexpr float Patience = 0.5f;
    if (IsActiveStage()) _wished = Patience;
}

void MgLockController::TryKey(float seconds) {
    if (_wished <= 0) return;
    _wished -= seconds;
    if (_state.InTrigger) {
        _wished = 0;
        Step(1);
        if (CheckWin()) Play(ShowLastKnot());
    } else if (_wished <= 0 && _triggers[_state.Unlocked]->Holds(_pin->Place())) {
        PlayIfSet(_missSound);
        _follower->Miss();
    }
}

Routine MgLockController::ShowLastKnot() { co_await Seconds(0.6f); }

void MgLockController::Step(int step) {
    PlayIfSet(step > 0 ? _openSound : _forgetSound);
    _triggers[_state.Unlocked]->Object().SetActive(false);
    _state.Unlocked += step;
    _state.InTrigger = false;
    _sinceStep = 0;
    if (_state.Unlocked < Count()) {
        _triggers[_state.Unlocked]->Object().SetActive(true);
        _triggers[_state.Unlocked]->ShowAdd(false, 0);
    }
    ShowKnots(0.4f);
    Remember();
}

void MgLockController::Remember() {
    const Vec2 place = _follower->Object().LocalPosition();
    _state.X = place.x;
    _state.Y = place.y;
    RaiseStateUpdateEvent();
}

REGISTER_COMPONENT(PinController);
REGISTER_COMPONENT(PinFollower);
REGISTER_COMPONENT(Trigger);
REGISTER_COMPONENT(MgLockController);
