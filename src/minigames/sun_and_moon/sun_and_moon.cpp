#include "minigames/sun_and_moon/sun_and_moon.h"

#include "engine/reflection/register.h"
#include "scenes/actions/executor.h"

#include <algorithm>

// ---- the state

void MmgEnchantment::Init() {
    for (const MmgEnchantmentData& thing : _rightStructOrder)
        _presses.push_back(thing.Actions->Object().Need<PointerEventsHandler>().OnMouseClick.Listen(
            [this](PointerEventsHandler& pressed) { Press(pressed); }));
    _presses.push_back(_lightSwitch->OnMouseClick.Listen([this](PointerEventsHandler&) {
        if (IsActiveStage()) Play(ChangeLight());
    }));
}

int MmgEnchantment::DoneIn(const State& state) {
    return static_cast<int>(std::ranges::find(state.Events, false) - state.Events.begin());
}

bool MmgEnchantment::IsValid(const State& state) const {
    return DoneIn(state) == static_cast<int>(std::ranges::count(state.Events, true));
}

void MmgEnchantment::UpdateState(const State& state) {
    _steps.Stop();  // still at work when the player left
    Executor::Load(_loseSteps, nullptr);
    for (std::size_t i = 0; i < _rightStructOrder.size(); ++i)
        if (state.Events[i]) Executor::Load(_rightStructOrder[i].Actions->ActionSteps(), nullptr);
    Executor::Load(state.IsSun ? _sun : _moon, nullptr);
}

// ---- play

bool MmgEnchantment::IsNext(const Component& thing) const {
    if (Next() == static_cast<int>(_rightStructOrder.size())) return false;
    const MmgEnchantmentData& next = _rightStructOrder[Next()];
    return IsRightLight(next) && &next.Actions->Object() == &thing.Object();
}

Routine MmgEnchantment::DoNext(const Component&) { return Happen(Next()); }

Routine MmgEnchantment::Happen(int thing) {
    _steps = Executor::Execute(_rightStructOrder[thing].Actions->ActionSteps());
    co_await _steps;
    _state.Events[thing] = true;
    RaiseStateUpdateEvent();
}

Routine MmgEnchantment::Miss(const Component& thing) {
    for (std::size_t i = 0; i < _rightStructOrder.size(); ++i)  // what has happened can be looked at again
        if (_state.Events[i] && &_rightStructOrder[i].Actions->Object() == &thing.Object()) co_return;
    co_await Tween::PunchAngle(thing.Object(), 6, 0.5f).TiedTo(Object());
    OnStageFailed();
}

// What has happened is undone before everybody's eyes.
void MmgEnchantment::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        onComplete();
    else
        _steps = Executor::Execute(_loseSteps, nullptr, std::move(onComplete));
}

Routine MmgEnchantment::ChangeLight() {
    _state.IsSun = !_state.IsSun;
    RaiseStateUpdateEvent();
    _steps = Executor::Execute(_state.IsSun ? _sun : _moon);
    co_await _steps;
}

// All that is still to come happens by itself, also after the player has left and come back.
Routine MmgEnchantment::Skip(bool) {
    _state.IsSkiped = true;
    RaiseStateUpdateEvent();
    co_await HappenToTheEnd();
    CompleteIfWon();
}

Routine MmgEnchantment::Run() {
    if (_state.IsSkiped && !CheckWin()) Play(HappenToTheEnd());
    co_return;
}

Routine MmgEnchantment::HappenToTheEnd() {
    while (!CheckWin()) {
        if (!IsRightLight(_rightStructOrder[Next()])) co_await ChangeLight();
        co_await Happen(Next());
    }
}

REGISTER_COMPONENT(MmgEnchantment);
