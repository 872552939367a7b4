#pragma once

#include "engine/base/list.h"
#include "engine/physics/contact_events.h"
#include "kits/stages/stage_shell.h"
#include "kits/touching.h"
#include "scenes/pointer_events_handler.h"

class Slider;
class Sprite;

enum class TargetType { green, yellow };  // what can be shot, and what had better not
BOOST_DESCRIBE_ENUM(TargetType, green, yellow)

// Marks what the crosshair notices: a green one lies below its target.
class MgShootingTarget final : public Component {
    BOOST_DESCRIBE_CLASS(MgShootingTarget, (Component), (), (), (_type))

public:
    TargetType Type() const { return _type; }

private:
    TargetType _type = TargetType::green;
};

// The crosshair shows what lies under it, and is pressed to shoot.
class MgShootingAim final : public PointerEventsHandler,
                            public IPointerDown,
                            public ITriggerEnter,
                            public ITriggerExit {
    BOOST_DESCRIBE_CLASS(MgShootingAim, (PointerEventsHandler), (ResetTarget), (), (_aimSprites))

public:
    enum AimState { OverTarget, OverMark, OverNothing };

    AimState State() const { return _state; }
    // As it was pressed, though that may have gone on before the finger is lifted. None: it can't shoot.
    SceneObject* Target() const { return _pressed ? _pressed.Get() : _target.Get(); }

    void OnPointerDown(const PointerEvent&) override { _pressed = _target; }
    void OnTriggerEnter(const Contact& contact) override { LookBelow(contact.own); }
    void OnTriggerExit(const Contact& contact) override { LookBelow(contact.own); }
    void ResetTarget();

protected:
    void OnCreated() override { HearOfAreasBelow(Object()); }

private:
    void LookBelow(const Collider2D& own);
    void ChangeAim(AimState state);

    List<Asset<Sprite>> _aimSprites;  // for each state
    AimState _state = OverNothing;
    Ref<SceneObject> _target, _pressed;
};

struct MgShootingState : IMgStageState {
    List<int> Targets;  // 1: it still stands
};
BOOST_DESCRIBE_STRUCT(MgShootingState, (), (Targets))

// Sliders aim a crossbow. Where there are three, the outer two turn it, each to its side, and the middle one reaches
// further.
class MgShootingStage final : public StageShell<MgShootingState> {
    BOOST_DESCRIBE_CLASS(MgShootingStage, (StageShell<MgShootingState>), (), (),
                         (_aim, _lazyAim, _crossbow, _crossbowRotateOffset, _aimRotate, _arrow, _targets, _woken,
                          _sliderValues, _sliders, _isShowBbtOnShoot, _bbtStartKey, _shotSound, _hitSounds))

public:
    using State = MgShootingState;

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_targets.size(), 1)}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

private:
    enum { OneSide, Distance, OtherSide };  // what the first sliders set

    void SliderValueChange(int slider, float time);
    void ShowWoken(int target, bool isAwake);
    void MakeShot(PointerEventsHandler&);
    Routine Shoot(int target);

    Ref<SceneObject> _aim, _crossbow, _aimRotate, _arrow;  // the aim lies on the arm that _aimRotate turns
    Ref<MgShootingAim> _lazyAim;                           // follows the aim
    float _crossbowRotateOffset = 0;
    List<Ref<SceneObject>> _targets;
    List<List<Ref<SceneObject>>> _woken;  // for each target: what is seen once it is down
    List<float> _sliderValues;
    List<Ref<Slider>> _sliders;
    bool _isShowBbtOnShoot = false;
    std::string _bbtStartKey = "bbt_mg_shooting_";
    Asset<AudioClip> _shotSound;
    List<Asset<AudioClip>> _hitSounds;  // the next one with each hit

    Vec3 _arrowPlace, _aimPlace;  // on the crossbow
    List<Subscription> _hears;
};
