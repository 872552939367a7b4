#pragma once

#include "engine/animation/pictured.h"
#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/scene_object.h"
#include "minigames/pillow_fight/duel.h"
#include "scenes/pointer_events_handler.h"

#include <map>

// What each of the two has: health, a row of plans, and somebody who makes them.
namespace MG::Fightwithsorcerer {

// ---- health

class HealthPointController final : public Component {
    BOOST_DESCRIBE_CLASS(HealthPointController, (Component), (), (), (_point, _lostColor))

public:
    void SetLit(bool isLit);

private:
    Ref<Tintable> _point;
    Color _lostColor{0, 0, 0, 1};
};

class HealthBar final : public Component {
    BOOST_DESCRIBE_CLASS(HealthBar, (Component), (), (), (_healthPointPrefab, _view))

public:
    void Init(int healthLimit);  // makes its points, unless the scene has laid them there
    void Load(int health);
    int Health() const { return _health; }

private:
    Ref<HealthPointController> _healthPointPrefab;
    List<Ref<HealthPointController>> _view;
    int _health = 0;
};

// ---- plans

using FigthActionDictionary = std::map<fightActionTypes, Asset<Sprite>>;  // what stands for each of them

class ActionController final : public Component {
    BOOST_DESCRIBE_CLASS(ActionController, (Component), (), (), (_hideAction, _selectedAction, _faded))

public:
    void Reset();
    void Show(const Asset<Sprite>& action, bool isShown);  // or its cover
    void Reveal();

private:
    SceneObject& Picture() const { return _selectedAction ? *_selectedAction : Object(); }

    Ref<Tintable> _hideAction;
    Ref<SceneObject> _selectedAction;  // its own picture unless another one is named
    Color _faded{1, 1, 1, 0};
};

class ActionQueueController final : public Component {
    BOOST_DESCRIBE_CLASS(ActionQueueController, (Component), (), (), (_actions))

public:
    int ListSize() const { return static_cast<int>(_actions.size()); }
    ActionController& At(int slot) const { return *_actions[slot]; }

private:
    List<Ref<ActionController>> _actions;
};

// ---- who makes them

class InputSystem : public Component {
    BOOST_DESCRIBE_CLASS(InputSystem, (Component), (), (), ())

public:
    Event<fightActionTypes, bool> EndOfMove;  // the next plan, and whether the other one may see it
    virtual void MakeAMove() {}               // it is time to
};

class PlayerInputController final : public InputSystem {
    BOOST_DESCRIBE_CLASS(PlayerInputController, (InputSystem), (), (), (_buttons, _actions))

public:
    void MakeAMove() override;  // it is the player who does

protected:
    void OnCreated() override;

private:
    List<Ref<SceneObject>> _buttons;
    List<fightActionTypes> _actions;  // of each button

    List<Subscription> _presses;
};

// Fills the whole row at once, by how he feels.
class EnemyInputController final : public InputSystem {
    BOOST_DESCRIBE_CLASS(EnemyInputController, (InputSystem), (), (), (_hp, _actions, _habits))

public:
    void MakeAMove() override;

private:
    Ref<HealthBar> _hp;
    Ref<ActionQueueController> _actions;
    Habits _habits;
};

}  // namespace MG::Fightwithsorcerer
