#include "minigames/sun_and_moon/sun_and_moon.h"

#include "engine/reflection/register.h"

#include <algorithm>

namespace {

// What they leave behind is shown without them.
StepList WithoutAnimations(StepList steps) {
    std::erase_if(steps, [](const ActionStep& step) { return step.Steptype == STEPTYPE::PLAYANIMATION; });
    return steps;
}

}  // namespace

// ---- the state

void MmgEnchantment::UpdateState(const State& state) {
    _losing.Stop();  // the game was shut meanwhile
    _isWrongLight = false;
    for (std::size_t i = 0; i < _rightStructOrder.size(); ++i) {
        const ActionList& actions = *_rightStructOrder[i].Actions;
        const StepList steps = WithoutAnimations(actions.ActionSteps());
        if (state.Events[i])
            steps.Show(actions.Object());
        else
            steps.Undo();
    }
    WithoutAnimations(state.IsSun ? _sun : _moon).Show(Object());
}

bool MmgEnchantment::CheckWin() { return std::ranges::count(_state.Events, false) == 0; }

bool MmgEnchantment::IsLost() { return _isWrongLight || !std::ranges::is_sorted(_state.Events, std::greater<>()); }

// ---- play

void MmgEnchantment::Save(int index) {
    if (!IsUnderWay()) return;
    if (IsRightLight(_rightStructOrder[index])) {
        _state.Events[index] = true;
        RaiseStateUpdateEvent();
    } else {
        _isWrongLight = true;
    }
    if (!_state.IsSkiped) CompleteOrFail();
}

void MmgEnchantment::ChangeLight() {
    if (IsActiveStage()) TurnLight();
}

RoutineHandle MmgEnchantment::TurnLight() {
    _state.IsSun = !_state.IsSun;
    RaiseStateUpdateEvent();
    return RunSteps(_state.IsSun ? _sun : _moon);
}

// ---- reset and skip

// What has happened is undone before everybody's eyes.
void MmgEnchantment::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        onComplete();
    else
        StartRoutine(Lose(std::move(onComplete)));
}

Routine MmgEnchantment::Lose(Callback onComplete) {
    _losing = _loseSteps.Run(Object());
    co_await _losing;
    if (animator) animator->ResetToDefaults();
    onComplete();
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
    for (std::size_t i = 0; i < _rightStructOrder.size(); ++i) {
        const MmgEnchantmentData& thing = _rightStructOrder[i];
        if (_state.Events[i]) continue;
        if (!IsRightLight(thing)) co_await TurnLight();
        co_await thing.Actions->ActionSteps().Run(thing.Actions->Object());
    }
}

REGISTER_COMPONENT(MmgEnchantment);
