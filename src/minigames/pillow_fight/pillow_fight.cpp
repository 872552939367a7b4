#include "minigames/pillow_fight/pillow_fight.h"

#include "core/spine_utils.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/sounds.h"

namespace MG::Fightwithsorcerer {

const std::string& AnimationContainer::Of(fightActionTypes mine, fightActionTypes his) const {
    const std::string* all[3][3] = {{&AttackAttack, &AttackHeal, &AttackDefence},
                                    {&HealAttack, &HealHeal, &HealDefence},
                                    {&DefecneAttack, &DefenceHeal, &DefenceDefence}};
    return *all[mine][his];
}

// ---- the state

void MgFightwithsorcererController::Init() {
    for (const PlayerController* side : {&_player, &_enemy}) side->_healthBar->Init(side->_healthLimit);
    _choices.push_back(_player._input->EndOfMove.Listen([this](fightActionTypes action, bool) {
        if (IsActiveStage()) ChooseMine(action);
    }));
    _choices.push_back(
        _enemy._input->EndOfMove.Listen([this](fightActionTypes action, bool isShown) { ChooseHis(action, isShown); }));
}

State MgFightwithsorcererController::GetDefaultState() {
    return {.PlayersHealth = Limits().player, .EnemysHealth = Limits().enemy};
}

bool MgFightwithsorcererController::AreFull(const State& state) const {
    const std::size_t slots = Slots();
    return state.ChoosenPlayersActions.size() == slots && state.ChoosenEnemysActions.size() == slots;
}

bool MgFightwithsorcererController::IsValid(const State& state) const {
    const auto areActions = [](const std::vector<fightActionTypes>& list) {
        return std::ranges::all_of(list, [](int action) { return action >= attack && action <= defence; });
    };
    const std::size_t slots = Slots(), his = state.ChoosenEnemysActions.size();
    return state.PlayersHealth >= 0 && state.PlayersHealth <= Limits().player && state.EnemysHealth >= 0 &&
           state.EnemysHealth <= Limits().enemy && areActions(state.ChoosenPlayersActions) &&
           areActions(state.ChoosenEnemysActions) && his <= slots && state.HidedEnemysActions.size() == his &&
           state.ChoosenPlayersActions.size() <= slots && !AreFull(state);
}

void MgFightwithsorcererController::UpdateState(const State& state) {
    _player._healthBar->Load(state.PlayersHealth);
    _enemy._healthBar->Load(state.EnemysHealth);
    ShowRows(state);
    if (CheckWin())
        SpineUtils::SampleAnimationAtEnd(Appear(_skeleton), _animationNames.AttackHeal, false, &Object());
    else
        SpineUtils::TryPlayAnimation(Appear(_skeleton), _animationNames.Static, true, &Object());
}

void MgFightwithsorcererController::ShowRows(const State& state) {
    for (const PlayerController* side : {&_player, &_enemy}) Appear(side->_actionFields);
    for (int i = 0; i < Slots(); ++i) {
        _player._actionFields->At(i).Reset();
        _enemy._actionFields->At(i).Reset();
    }
    for (std::size_t i = 0; i < state.ChoosenPlayersActions.size(); ++i)
        _player._actionFields->At(i).Show(_player._actions[state.ChoosenPlayersActions[i]], true);
    for (std::size_t i = 0; i < state.ChoosenEnemysActions.size(); ++i)
        _enemy._actionFields->At(i).Show(_enemy._actions[state.ChoosenEnemysActions[i]], state.HidedEnemysActions[i]);
}

void MgFightwithsorcererController::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible) StartOfTurn();
    StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
}

// ---- the plans

Routine MgFightwithsorcererController::Run() {
    StartOfTurn();
    co_return;
}

void MgFightwithsorcererController::StartOfTurn() {
    _player._input->MakeAMove();
    _enemy._input->MakeAMove();
}

void MgFightwithsorcererController::ChooseMine(fightActionTypes action) {
    const int slot = static_cast<int>(_state.ChoosenPlayersActions.size());
    if (slot == Slots()) return;
    PlayIfSet(_choiceSound);
    _state.ChoosenPlayersActions.push_back(action);
    _player._actionFields->At(slot).Show(_player._actions[action], true);
    SettleIfFull();
}

void MgFightwithsorcererController::ChooseHis(fightActionTypes action, bool isShown) {
    const int slot = static_cast<int>(_state.ChoosenEnemysActions.size());
    if (slot == Slots()) return;
    _state.ChoosenEnemysActions.push_back(action);
    _state.HidedEnemysActions.push_back(isShown);
    _enemy._actionFields->At(slot).Show(_enemy._actions[action], isShown);
    SettleIfFull();
}

// What two full rows bring about is saved before anything is seen of it, so nobody escapes it by leaving.
void MgFightwithsorcererController::SettleIfFull() {
    const State round = _state;
    if (!AreFull(round)) return RaiseStateUpdateEvent();
    Health now{round.PlayersHealth, round.EnemysHealth};
    for (int i = 0; i < Slots() && now.player > 0 && now.enemy > 0; ++i)
        now = Resolve(round.ChoosenPlayersActions[i], round.ChoosenEnemysActions[i], now, Limits());
    _state = {.PlayersHealth = now.player, .EnemysHealth = now.enemy};
    RaiseStateUpdateEvent();
    Play(PlayRound(round));
}

// ---- what comes of them

Routine MgFightwithsorcererController::PlayRound(State round) {
    co_await Seconds(0.3f);
    for (int i = 0; i < Slots(); ++i) _enemy._actionFields->At(i).Reveal();
    co_await Seconds(0.6f);
    Health now{round.PlayersHealth, round.EnemysHealth};
    for (int i = 0; i < Slots() && now.player > 0 && now.enemy > 0; ++i) {
        const fightActionTypes mine = round.ChoosenPlayersActions[i], his = round.ChoosenEnemysActions[i];
        for (const PlayerController* side : {&_player, &_enemy})
            Tween::PunchScale(side->_actionFields->At(i).Object(), {0.2f, 0.2f}, 0.5f).TiedTo(Object());
        now = Resolve(mine, his, now, Limits());
        co_await PlayPair(mine, his, now);
    }
    if (IsLost()) co_await Seconds(1);
}

// Whoever is beaten in the end stays as he is.
Routine MgFightwithsorcererController::PlayPair(fightActionTypes mine, fightActionTypes his, Health after) {
    const std::string& name = _animationNames.Of(mine, his);
    if (const auto meanwhile = _meanwhile.find(name); meanwhile != _meanwhile.end()) RunSteps(meanwhile->second);
    const SkeletonAnimator::Entry entry = SpineUtils::TryPlayAnimation(Appear(_skeleton), name, false, &Object());
    if (entry) co_await Until([&entry] { return entry->IsComplete(); });
    _player._healthBar->Load(after.player);
    _enemy._healthBar->Load(after.enemy);
    if (after.player > 0 && after.enemy > 0)
        SpineUtils::TryPlayAnimation(_skeleton, _animationNames.Static, true, &Object());
}

void MgFightwithsorcererController::Judge() {
    CompleteOrFail();
    if (CheckWin() || IsLost()) return;
    ShowRows(_state);
    StartOfTurn();
}

// One last blow, which meets the enemy while he heals.
Routine MgFightwithsorcererController::Skip(bool) {
    co_await Tween::Fade(Board(), 0, 0.5f).TiedTo(Object());
    _state = {.PlayersHealth = Limits().player, .EnemysHealth = 0};
    RaiseStateUpdateEvent();
    co_await PlayPair(attack, heal, {_state.PlayersHealth, _state.EnemysHealth});
    CompleteIfWon();
}

}  // namespace MG::Fightwithsorcerer

REGISTER_COMPONENT(MG::Fightwithsorcerer::MgFightwithsorcererController);
