#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/rounds_stage.h"
#include "minigames/pillow_fight/duel.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

namespace MG::Fightwithsorcerer {

// One of a row of plans.
class ActionController final : public Component {
    BOOST_DESCRIBE_CLASS(ActionController, (Component), (), (), (_image, _hidedView, _actions))

public:
    void Clear();
    void Show(fightActionTypes action, bool isShown);
    void Reveal();

private:
    Ref<Image> _image, _hidedView;
    List<Asset<Sprite>> _actions;
};

// One of the two: what is left of his health, his row, and himself with what he uses.
class PlayerController final : public Component {
    BOOST_DESCRIBE_CLASS(PlayerController, (Component), (), (),
                         (_healthLimit, _healthBar, _actionFields, _figure, _beaten, _tools))

public:
    int HealthLimit() const { return _healthLimit; }
    int ListSize() const { return static_cast<int>(_actionFields.size()); }
    ActionController& Field(int index) const { return *_actionFields[index]; }

    void ShowHealth(int health, float seconds);
    void Act(fightActionTypes action, const PlayerController& other);
    void Shake();
    void PutAway();

protected:
    void OnCreated() override;

private:
    int _healthLimit = 3;
    List<Ref<Image>> _healthBar;
    List<Ref<ActionController>> _actionFields;
    Ref<SceneObject> _figure, _beaten;
    List<Ref<SceneObject>> _tools;  // one for each action

    List<Vec3> _toolPlaces;
};

struct State : IMgStageState {
    int PlayersHealth = 0, EnemysHealth = 0;
    List<fightActionTypes> ChoosenPlayersActions, ChoosenEnemysActions;
    List<bool> HidedEnemysActions;  // false: nobody has seen it yet
};
BOOST_DESCRIBE_STRUCT(State, (),
                      (PlayersHealth, EnemysHealth, ChoosenPlayersActions, ChoosenEnemysActions, HidedEnemysActions))

// Two fill a row each with strikes, sips and blankets, he first and partly in secret. Then pair after pair happens.
class MgFightwithsorcererController final : public RoundsStage<State> {
    BOOST_DESCRIBE_CLASS(MgFightwithsorcererController, (RoundsStage<State>), (), (),
                         (_player, _enemy, _buttons, _choiceSound, _hitSound, _healSound, _guardSound, _sleepSound))

public:
    using State = Fightwithsorcerer::State;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.EnemysHealth < 1; }
    bool IsLost() override { return _state.PlayersHealth < 1; }
    Routine Skip(bool isChained) override;

protected:
    bool HasGrowingLists() const override { return true; }
    Routine Ask() override;
    Routine Reply(int action) override;

private:
    Health Now() const { return {_state.PlayersHealth, _state.EnemysHealth}; }
    Health Limits() const { return {_player->HealthLimit(), _enemy->HealthLimit()}; }
    void ShowRows(const State& state);
    Routine PlayRound(State round);
    Routine ShowPair(fightActionTypes mine, fightActionTypes his, Health before, Health after);

    Ref<PlayerController> _player, _enemy;
    List<Ref<PointerEventsHandler>> _buttons;  // one for each action
    Asset<AudioClip> _choiceSound, _hitSound, _healSound, _guardSound, _sleepSound;

    List<Subscription> _presses;
};

}  // namespace MG::Fightwithsorcerer
