#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"

class Collider2D;

// A pin that is always where the pointer is. A finger comes before the pin does, so a larger area may tell of presses:
// then this stands there, and names the pin and how far that gets from the area's middle.
class PinController final : public Component, public IPointerDown, public IPointerUp {
    BOOST_DESCRIBE_CLASS(PinController, (Component), (), (), (_pin, _reach))

public:
    Event<> OnClick, OnLetGo;

    void OnPointerDown(const PointerEvent&) override { OnClick(); }
    void OnPointerUp(const PointerEvent&) override { OnLetGo(); }
    void UpdateObjectPosition();
    SceneObject& Pin() const { return _pin ? *_pin : Object(); }

private:
    Ref<SceneObject> _pin;
    Vec2 _reach;
};

// Chases the pin, and trembles in a keyhole. It is a body with a collider.
class PinFollower final : public Component {
    BOOST_DESCRIBE_CLASS(PinFollower, (Component), (), (), (_leader, _startPosition, _pace, _loss))

public:
    Vec2 StartPosition() const { return _startPosition; }
    const Collider2D& Shape() const;
    void SetInTrigger(bool isInTrigger) { _inTrigger = isInTrigger; }
    void Show(bool isShown);
    Routine Leave();
    void Nod();  // it has heard the press

    void ForgetTheWay();  // it turns back for a moment
    bool IsAtALoss() const { return _lost > 0; }
    void Recall();

protected:
    void OnUpdate() override;

private:
    Ref<PinController> _leader;
    Vec2 _startPosition;  // in the world
    float _pace = 1;      // of its chase
    Ref<Tintable> _loss;  // seen while it is at a loss; may be missing
    bool _inTrigger = false;
    float _lost = 0;  // for so long
    Vec2 _back;
    Tween _nod;
};

// A keyhole, as large as its collider. Only one is open at a time.
class Trigger final : public Component {
    BOOST_DESCRIBE_CLASS(Trigger, (Component), (), (), (_add))

public:
    void ShowAdd(bool isKeyInside, float seconds = 0.3f);
    bool Holds(const PinFollower& key) const;
    bool Contains(Vec2 place) const;

private:
    Ref<Tintable> _add;  // seen while the key is in it: its own picture unless another one is named
};

struct MgLockState : IMgStageState {
    bool InTrigger = false;
    int Unlocked = 0;
    float X = 0, Y = 0;  // of the key, in the world as the scene has it
};
BOOST_DESCRIBE_STRUCT(MgLockState, (), (InTrigger, Unlocked, X, Y))

// One keyhole after another has to be opened, and after a while the lock forgets the last one again. What that looks
// like are the clips increment_1, decrement_1 and so on of the animator beside it, if there is one.
class MgLockController final : public StageShell<MgLockState> {
    BOOST_DESCRIBE_CLASS(MgLockController, (StageShell<MgLockState>), (), (),
                         (_pin, _follower, _time, _triggers, _pendulum, _distraction, _memory, _knots, _openSound,
                          _forgetSound, _missSound))

public:
    using State = MgLockState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.Unlocked >= Count(); }

protected:
    State GetSolvedState() const override { return {{}, false, Count(), _state.X, _state.Y}; }
    std::optional<Routine> JourneyTo(const State& state) override { return LeaveIfOver(state.Unlocked); }
    Routine Run() override;

private:
    int Count() const { return static_cast<int>(_triggers.size()); }
    void OnClickHandler();
    void OnLetGoHandler();
    bool IsPinAtKeyhole() const;
    void TryKey(float seconds);
    void Step(int step);
    void PlayClip(const char* change, int unlocked);
    void Swing(float seconds);
    void Distract();
    void Loosen();
    void ShowMemory() const;
    Routine LeaveIfOver(int unlocked);
    void LookForKey();
    void Remember();

    Ref<PinController> _pin;
    Ref<PinFollower> _follower;
    float _time = 8;  // until it forgets
    List<Ref<Trigger>> _triggers;
    Ref<SceneObject> _pendulum;     // hurries when it is about to forget; none is needed
    Ref<Collider2D> _distraction;   // the key that touches it forgets its way for a moment; none is needed
    Ref<Fillable> _memory;          // full after each keyhole, empty when one is forgotten; may be missing
    List<Ref<SceneObject>> _knots;  // one for each keyhole: the last of them works loose before it is forgotten
    Asset<AudioClip> _openSound, _forgetSound, _missSound;

    float _sinceStep = 0, _beat = 0, _wished = 0;
};
