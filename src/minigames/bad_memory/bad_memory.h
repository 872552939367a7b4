#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"

// A magnet that is always where the pointer is. The board tells of presses, since a finger comes before the magnet
// does.
class PinController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(PinController, (Component), (), (), (_pin, _reach))

public:
    Event<> OnClick;

    void OnPointerDown(const PointerEvent&) override { OnClick(); }
    void UpdateObjectPosition();
    Vec2 Place() const { return _pin->LocalPosition(); }

private:
    Ref<SceneObject> _pin;
    Vec2 _reach;  // from the middle of the board
};

// A key that is drawn to the magnet. It never hangs quite still.
class PinFollower final : public Component {
    BOOST_DESCRIBE_CLASS(PinFollower, (Component), (), (), ())

public:
    void Chase(Vec2 pin, float seconds);
    void Miss();  // it turns, and there is no keyhole

private:
    float _swing = 0;
    Tween _miss;
};

// A keyhole. Only one is open at a time.
class Trigger final : public Component {
    BOOST_DESCRIBE_CLASS(Trigger, (Component), (), (), (_add, _radius))

public:
    void ShowAdd(bool isKeyInside, float seconds = 0.3f) { Tween::Fade(_add, isKeyInside ? 1 : 0, seconds); }
    bool Holds(Vec2 key) const { return (key - Vec2(Object().LocalPosition())).Length() < _radius; }

private:
    Ref<Image> _add;  // its light while the key is in it
    float _radius = 40;
};

struct MgLockState : IMgStageState {
    bool InTrigger = false;
    int Unlocked = 0;
    float X = 0, Y = 0;  // of the key
};
BOOST_DESCRIBE_STRUCT(MgLockState, (), (InTrigger, Unlocked, X, Y))

// One keyhole after another has to be opened, and the lock forgets the last one again: after a while, or when the key
// gets in the way of its pendulum.
class MgLockController final : public StageShell<MgLockState> {
    BOOST_DESCRIBE_CLASS(MgLockController, (StageShell<MgLockState>), (), (),
                         (_pin, _follower, _time, _triggers, _knots, _pendulum, _bob, _openSound, _forgetSound,
                          _missSound))

public:
    using State = MgLockState;

    void Init() override;
    State GetDefaultState() override { return {{}, false, 0, _start.x, _start.y}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.Unlocked >= Count(); }

protected:
    State GetSolvedState() const override { return {{}, false, Count(), _state.X, _state.Y}; }
    Routine Run() override;

private:
    int Count() const { return static_cast<int>(_triggers.size()); }
    void OnClickHandler();
    void TryKey(float seconds);
    void Step(int step);
    void ShowKnots(float seconds);
    void Swing(float seconds);
    void KeepOff(float seconds);
    Routine ShowLastKnot();
    void LookForKey();
    void Remember();

    Ref<PinController> _pin;
    Ref<PinFollower> _follower;
    float _time = 8;  // until it forgets
    List<Ref<Trigger>> _triggers;
    List<Ref<Image>> _knots;     // in its handkerchief, one for each
    Ref<SceneObject> _pendulum;  // hurries when it is about to forget
    Ref<SceneObject> _bob;       // its lower end
    Asset<AudioClip> _openSound, _forgetSound, _missSound;

    Vec2 _start;
    float _sinceStep = 0, _beat = 0, _wished = 0, _shaken = 0;
};
