#include "minigames/pillow_fight/pillow_fight.h"

#include "engine/reflection/register.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace MG::Fightwithsorcerer {

// ---- a plan

void ActionController::Clear() {
    Tween::Fade(_image, 0, 0);
    Tween::Fade(_hidedView, 0, 0);
}

void ActionController::Show(fightActionTypes action, bool isShown) {
    _image->SetSprite(_actions[action]);
    Tween::Fade(_image, isShown ? 1 : 0, 0);
    Tween::Fade(_hidedView, isShown ? 0 : 1, 0);
    Tween::PunchAngle(Object(), 14, 0.4f).TiedTo(Object());
}

void ActionController::Reveal() {
    Tween::Fade(_image, 1, 0.3f).TiedTo(Object());
    Tween::Fade(_hidedView, 0, 0.3f).TiedTo(Object());
}

// ---- one of the two

void PlayerController::OnCreated() {
    for (const auto& tool : _tools) _toolPlaces.push_back(tool->LocalPosition());
}

void PlayerController::ShowHealth(int health, float seconds) {
    for (int i = 0; i < static_cast<int>(_healthBar.size()); ++i)
        Tween::Fade(_healthBar[i], i < health ? 1 : 0, seconds).TiedTo(Object());
    _beaten->SetActive(health < 1);
}

void PlayerController::Act(fightActionTypes action, const PlayerController& other) {
    SceneObject& tool = *_tools[action];
    tool.SetActive(true);
    if (action == attack) {
        Tween::Jump(tool, other._figure->Position(), 90, 1, 0.5f).Ease(Ease::SineIn).TiedTo(Object());
        Tween::TurnThrough(tool, 360, 0.5f).TiedTo(Object());
        Tween::PunchAngle(*_figure, 8, 0.5f).TiedTo(Object());
    } else if (action == heal) {
        Tween::MoveLocalY(tool, tool.LocalPosition().y + 70, 0.5f).TiedTo(Object());
    } else {
        Tween::PunchScale(tool, {0.15f, 0.15f}, 0.5f).TiedTo(Object());
    }
}

void PlayerController::Shake() { Tween::PunchPosition(*_figure, {0, -22}, 0.4f).TiedTo(Object()); }

void PlayerController::PutAway() {
    for (int i = 0; i < static_cast<int>(_tools.size()); ++i) {
        Tween::KillAllOf(*_tools[i]);
        _tools[i]->SetActive(false);
        _tools[i]->SetLocalPosition(_toolPlaces[i]);
        _tools[i]->SetLocalAngle(0);
        _tools[i]->SetLocalScale({1, 1, 1});
    }
}

// ---- the state

void MgFightwithsorcererController::Init() {
    _presses = TellNumbers(_buttons, &PointerEventsHandler::OnMouseClick, [this](int action) { Answer(action); });
}

State MgFightwithsorcererController::GetDefaultState() {
    return {.PlayersHealth = Limits().player, .EnemysHealth = Limits().enemy};
}

bool MgFightwithsorcererController::IsValid(const State& state) const {
    const auto areActions = [](const std::vector<fightActionTypes>& list) {
        return std::ranges::all_of(list, [](int action) { return action >= attack && action <= defence; });
    };
    const std::size_t slots = _player->ListSize(), his = state.ChoosenEnemysActions.size();
    return state.PlayersHealth >= 0 && state.PlayersHealth <= Limits().player && state.EnemysHealth >= 0 &&
           state.EnemysHealth <= Limits().enemy && areActions(state.ChoosenPlayersActions) &&
           areActions(state.ChoosenEnemysActions) && (his == 0 || his == slots) &&
           state.HidedEnemysActions.size() == his && state.ChoosenPlayersActions.size() < slots;
}

void MgFightwithsorcererController::UpdateState(const State& state) {
    for (PlayerController* side : {_player.Get(), _enemy.Get()}) side->PutAway();
    _player->ShowHealth(state.PlayersHealth, 0);
    _enemy->ShowHealth(state.EnemysHealth, 0);
    ShowRows(state);
}

void MgFightwithsorcererController::ShowRows(const State& state) {
    for (int i = 0; i < _player->ListSize(); ++i) {
        _player->Field(i).Clear();
        _enemy->Field(i).Clear();
        if (i < static_cast<int>(state.ChoosenPlayersActions.size()))
            _player->Field(i).Show(state.ChoosenPlayersActions[i], true);
        if (!state.ChoosenEnemysActions.empty())
            _enemy->Field(i).Show(state.ChoosenEnemysActions[i], state.HidedEnemysActions[i]);
    }
}

// ---- a turn

Routine MgFightwithsorcererController::Ask() {
    if (!_state.ChoosenEnemysActions.empty()) co_return;
    for (const Plan& plan : MakeAMove(_enemy->ListSize(), _state.EnemysHealth)) {
        _state.ChoosenEnemysActions.push_back(plan.action);
        _state.HidedEnemysActions.push_back(plan.isShown);
    }
    RaiseStateUpdateEvent();
    ShowRows(_state);
    co_await Seconds(0.4f);
}

// What a full row brings about is settled at once, so nobody escapes it by leaving.
Routine MgFightwithsorcererController::Reply(int action) {
    const int slot = static_cast<int>(_state.ChoosenPlayersActions.size());
    PlayIfSet(_choiceSound);
    _state.ChoosenPlayersActions.push_back(static_cast<fightActionTypes>(action));
    _player->Field(slot).Show(static_cast<fightActionTypes>(action), true);
    const State round = _state;
    const bool isFull = slot + 1 == _player->ListSize();
    if (isFull) {
        Health now = Now();
        for (int i = 0; i <= slot && now.player > 0 && now.enemy > 0; ++i)
            now = Resolve(round.ChoosenPlayersActions[i], round.ChoosenEnemysActions[i], now, Limits());
        _state = {.PlayersHealth = now.player, .EnemysHealth = now.enemy};
    }
    RaiseStateUpdateEvent();
    if (isFull) co_await PlayRound(round);
}

Routine MgFightwithsorcererController::PlayRound(State round) {
    co_await Seconds(0.4f);
    for (int i = 0; i < _enemy->ListSize(); ++i) _enemy->Field(i).Reveal();
    co_await Seconds(0.7f);
    Health now{round.PlayersHealth, round.EnemysHealth};
    for (int i = 0; i < _player->ListSize() && now.player > 0 && now.enemy > 0; ++i) {
        const fightActionTypes mine = round.ChoosenPlayersActions[i], his = round.ChoosenEnemysActions[i];
        const Health after = Resolve(mine, his, now, Limits());
        Tween::PunchScale(_player->Field(i).Object(), {0.2f, 0.2f}, 0.5f).TiedTo(Object());
        Tween::PunchScale(_enemy->Field(i).Object(), {0.2f, 0.2f}, 0.5f).TiedTo(Object());
        co_await ShowPair(mine, his, now, after);
        now = after;
    }
    if (now.player < 1) co_await Seconds(1);
}

Routine MgFightwithsorcererController::ShowPair(fightActionTypes mine, fightActionTypes his, Health before,
                                                Health after) {
    _player->Act(mine, *_enemy);
    _enemy->Act(his, *_player);
    co_await Seconds(0.5f);
    const bool isHit = after.player < before.player || after.enemy < before.enemy;
    PlayIfSet(isHit ? _hitSound : mine == heal || his == heal ? _healSound : _guardSound);
    if (after.player < before.player) _player->Shake();
    if (after.enemy < before.enemy) _enemy->Shake();
    _player->ShowHealth(after.player, 0.3f);
    _enemy->ShowHealth(after.enemy, 0.3f);
    if (after.player < 1 || after.enemy < 1) PlayIfSet(_sleepSound);
    co_await Seconds(0.45f);
    _player->PutAway();
    _enemy->PutAway();
}

// One last pillow, which meets him at his tea.
Routine MgFightwithsorcererController::Skip(bool) {
    _state = {.PlayersHealth = Limits().player, .EnemysHealth = 0};
    RaiseStateUpdateEvent();
    ShowRows(_state);
    co_await ShowPair(attack, heal, {Limits().player, 1}, Now());
    CompleteIfWon();
}

}  // namespace MG::Fightwithsorcerer

REGISTER_COMPONENT(MG::Fightwithsorcerer::ActionController);
REGISTER_COMPONENT(MG::Fightwithsorcerer::PlayerController);
REGISTER_COMPONENT(MG::Fightwithsorcerer::MgFightwithsorcererController);
