#pragma once

#include "engine/animation/skeleton_animator.h"
#include "kits/stages/of_the_moment.h"
#include "kits/stages/stage_shell.h"
#include "minigames/pillow_fight/sides.h"
#include "scenes/actions/action_step.h"

class AudioClip;

namespace MG::Fightwithsorcerer {

struct PlayerController {
    int _healthLimit = 3;
    Ref<HealthBar> _healthBar;
    FigthActionDictionary _actions;
    Ref<ActionQueueController> _actionFields;
    Ref<InputSystem> _input;
};
BOOST_DESCRIBE_STRUCT(PlayerController, (), (_healthLimit, _healthBar, _actions, _actionFields, _input))

// What is seen of each pair: first what the player does, then the enemy.
struct AnimationContainer {
    std::string Static;
    std::string AttackAttack, HealHeal, DefenceDefence;
    std::string AttackDefence, DefecneAttack, AttackHeal, HealAttack, DefenceHeal, HealDefence;

    const std::string& Of(fightActionTypes mine, fightActionTypes his) const;
};
BOOST_DESCRIBE_STRUCT(AnimationContainer, (),
                      (Static, AttackAttack, HealHeal, DefenceDefence, AttackDefence, DefecneAttack, AttackHeal,
                       HealAttack, DefenceHeal, HealDefence))

struct State : IMgStageState {
    int PlayersHealth = 0, EnemysHealth = 0;
    List<fightActionTypes> ChoosenPlayersActions, ChoosenEnemysActions;
    List<bool> HidedEnemysActions;  // false: nobody has seen it yet
};
BOOST_DESCRIBE_STRUCT(State, (),
                      (PlayersHealth, EnemysHealth, ChoosenPlayersActions, ChoosenEnemysActions, HidedEnemysActions))

// Two plan a row of attacks, heals and defences each, the enemy first and partly in secret. Then pair after pair
// happens.
class MgFightwithsorcererController final : public StageShell<State>, public IMgOfTheMoment {
    BOOST_DESCRIBE_CLASS(MgFightwithsorcererController, (StageShell<State>), (), (),
                         (_player, _enemy, _skeleton, _animationNames, _meanwhile, _choiceSound))

public:
    using State = Fightwithsorcerer::State;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnStartAgain() override { Board().Restore(); }  // it has gone at the end
    bool CheckWin() override { return _state.EnemysHealth < 1; }
    bool IsLost() override { return _state.PlayersHealth < 1; }
    Routine Skip(bool isChained) override;

protected:
    bool HasGrowingLists() const override { return true; }
    Routine Run() override;
    void Judge() override;

private:
    Health Limits() const { return {_player._healthLimit, _enemy._healthLimit}; }
    int Slots() const { return _player._actionFields->ListSize(); }

    void StartOfTurn();
    void ChooseMine(fightActionTypes action);
    void ChooseHis(fightActionTypes action, bool isShown);
    void SettleIfFull();
    bool AreFull(const State& state) const;
    void ShowRows(const State& state);

    Routine PlayRound(State round);
    Routine PlayPair(fightActionTypes mine, fightActionTypes his, Health after);

    PlayerController _player, _enemy;
    Ref<SkeletonAnimator> _skeleton;
    AnimationContainer _animationNames;
    std::map<std::string, StepList> _meanwhile;  // what else happens during an animation: its sounds
    Asset<AudioClip> _choiceSound;

    List<Subscription> _choices;
};

}  // namespace MG::Fightwithsorcerer
