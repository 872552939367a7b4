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

// What the steps of a loss show, though it isn't there from the start, belongs to the loss alone.
void MmgEnchantmentStage::Init() {
    _game = Object().GetInParents<MmgEnchantment>(Search::WithInactive);
    for (const ActionStep& step : _game->LoseSteps())
        if (step.Steptype == STEPTYPE::PUTONLOCATION && step.Obj && !step.Obj->IsActive()) _lament.push_back(step.Obj);
}

MmgEnchantmentStateController MmgEnchantmentStage::GetDefaultState() {
    return {{}, std::vector<bool>(_game->RightStructOrder().size()), true, false};
}

void MmgEnchantmentStage::UpdateState(const State& state) {
    _losing.Stop();  // the game was shut meanwhile
    _isWrongLight = false;
    for (const auto& shown : _lament) shown->SetActive(false);
    for (std::size_t i = 0; i < _game->RightStructOrder().size(); ++i) {
        const ActionList& actions = *_game->RightStructOrder()[i].Actions;
        const StepList steps = WithoutAnimations(actions.ActionSteps());
        if (state.Events[i])
            steps.Show(actions.Object());
        else
            steps.Undo();
    }
    WithoutAnimations(_game->LightSteps(state.IsSun)).Show(_game->Object());
}

bool MmgEnchantmentStage::CheckWin() { return std::ranges::count(_state.Events, false) == 0; }

bool MmgEnchantmentStage::IsLost() { return _isWrongLight || !std::ranges::is_sorted(_state.Events, std::greater<>()); }

// ---- play

void MmgEnchantmentStage::Save(int index) {
    if (!IsUnderWay()) return;
    if (IsRightLight(_game->RightStructOrder()[index])) {
        _state.Events[index] = true;
        RaiseStateUpdateEvent();
    } else {
        _isWrongLight = true;
    }
    if (!_state.IsSkiped) CompleteOrFail();
}

void MmgEnchantmentStage::ChangeLight() {
    if (IsActiveStage()) TurnLight();
}

RoutineHandle MmgEnchantmentStage::TurnLight() {
    _state.IsSun = !_state.IsSun;
    RaiseStateUpdateEvent();
    return RunSteps(_game->LightSteps(_state.IsSun));
}

// ---- reset and skip

// What has happened is undone before everybody's eyes.
void MmgEnchantmentStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        onComplete();
    else
        StartRoutine(Lose(std::move(onComplete)));
}

Routine MmgEnchantmentStage::Lose(Callback onComplete) {
    _losing = _game->LoseSteps().Run(_game->Object());
    co_await _losing;
    _game->CalmDown();
    onComplete();
}

// All that is still to come happens by itself, also after the player has left and come back.
Routine MmgEnchantmentStage::Skip(bool) {
    _state.IsSkiped = true;
    RaiseStateUpdateEvent();
    co_await HappenToTheEnd();
    CompleteIfWon();
}

Routine MmgEnchantmentStage::Run() {
    if (_state.IsSkiped && !CheckWin()) Play(HappenToTheEnd());
    co_return;
}

Routine MmgEnchantmentStage::HappenToTheEnd() {
    for (std::size_t i = 0; i < _game->RightStructOrder().size(); ++i) {
        const MmgEnchantmentData& thing = _game->RightStructOrder()[i];
        if (_state.Events[i]) continue;
        if (!IsRightLight(thing)) co_await TurnLight();
        co_await thing.Actions->ActionSteps().Run(thing.Actions->Object());
    }
}

REGISTER_COMPONENT(MmgEnchantmentStage);
REGISTER_COMPONENT(MmgEnchantment);
