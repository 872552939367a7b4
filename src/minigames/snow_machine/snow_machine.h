#pragma once

#include "engine/input/pointer_events.h"
#include "engine/physics/contact_events.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/spawner.h"
#include "kits/stages/stage_shell.h"
#include "minigames/framework/whole_game.h"

class MgDodgingStonesManager;
class StoneSpawner;

// Marks what the aim can hold.
class AimTarget final : public Component {
    BOOST_DESCRIBE_CLASS(AimTarget, (Component), (), (), ())
};

// The aim: it shoots at what it holds.
class AimController final : public Component, public ITriggerEnter, public ITriggerExit {
    BOOST_DESCRIBE_CLASS(AimController, (Component), (), (),
                         (_setStoneSpawner, _aimRenderer, _leftAim, _rightAim, _shootButton))

public:
    void SetAim();  // binds its button
    void SetAim(bool isRight);

    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void Shoot();

    Ref<StoneSpawner> _setStoneSpawner;
    Ref<Drawable> _aimRenderer;
    Asset<Sprite> _leftAim, _rightAim;
    Ref<Button> _shootButton;
    Ref<AimTarget> _setAim;  // what it holds
};

// Sends the aim from side to side. Only there is something to aim at.
class AimManager final : public Component {
    BOOST_DESCRIBE_CLASS(AimManager, (Component), (), (),
                         (_p1, _p2, _aimTransform, _leftTarger, _rightTarger, _aimController))

public:
    void SetAimManager();
    void SetPosition(bool setRight);
    void HideTargets();

private:
    Ref<SceneObject> _p1, _p2;  // left and right
    Ref<SceneObject> _aimTransform, _leftTarger, _rightTarger;
    Ref<AimController> _aimController;
};

class StoneMovement final : public Component {
    BOOST_DESCRIBE_CLASS(StoneMovement, (Component), (), (), ())

public:
    bool StoneDodged = false;

    Sequence FlyTo(Vec2 floorPoint, Vec2 stonePoint);
};

// Throws one after another.
class StoneSpawner final : public Component {
    BOOST_DESCRIBE_CLASS(StoneSpawner, (Component), (SpawnStone), (),
                         (_stoneMovement, _spawnPoint, _floorPoint, _stonePoint, _leftDodgePoint, _rightDodgePoint,
                          _damageImage, _aimManager, _mgDodgingStonesManager, _spawnSound, _destroyStone, _getHit,
                          _restAfterMiss))

public:
    Routine ThrowStones();  // until enough have been dodged
    void SpawnStone() { StartRoutine(ThrowStone()); }
    bool DestroyStone();  // the player dodges the one in flight
    void Miss() { Rest(_restAfterMiss); }
    float LeftToRest() const;  // seconds until the next dodge
    void RemoveStones() { _stones.Clear(); }

protected:
    void OnCreated() override;

private:
    Routine ThrowStone();
    void Rest(float seconds);
    void TakeDamage();

    Ref<StoneMovement> _stoneMovement;
    Ref<SceneObject> _spawnPoint, _floorPoint, _stonePoint, _leftDodgePoint, _rightDodgePoint;
    Ref<Tintable> _damageImage;
    Ref<AimManager> _aimManager;
    Ref<MgDodgingStonesManager> _mgDodgingStonesManager;
    Asset<AudioClip> _spawnSound, _destroyStone, _getHit;
    float _restAfterMiss = 0;  // or hammering would win

    Spawner<StoneMovement> _stones;
    Ref<StoneMovement> _spawnedStone;
    bool _isRight = false;  // where the next dodge leads
    double _inputLockedUntil = 0;
};

struct MgDodgingStonesController : IMgStageState {
    int stonesDodged = 0;
};
BOOST_DESCRIBE_STRUCT(MgDodgingStonesController, (), (stonesDodged))

// Four of them have to be dodged. A hit costs nothing but the fright.
class MgDodgingStonesManager final : public WholeGame<StageShell<MgDodgingStonesController>> {
    BOOST_DESCRIBE_CLASS(MgDodgingStonesManager, (WholeGame<StageShell<MgDodgingStonesController>>), (SetFillScale), (),
                         (_fillScale, _dodgeAim, _aimManager, _initialBbt, _shootButton, _setAim, _stoneSpawner))

public:
    using State = MgDodgingStonesController;

    void StoneDodged(bool rightDodge);
    void SetFillScale(float amount);

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override { return state.stonesDodged >= 0; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    bool CheckWin() override { return _state.stonesDodged >= Needed; }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    static constexpr int Needed = 4;

    Routine InitialClick();
    Routine Finish();
    void Dodge(bool rightDodge);
    void ShowDodged();

    Ref<Fillable> _fillScale;
    Ref<SceneObject> _dodgeAim;
    Ref<AimManager> _aimManager;
    std::string _initialBbt;
    Ref<Button> _shootButton;  // as the aim has it
    Ref<AimTarget> _setAim;
    Ref<StoneSpawner> _stoneSpawner;

    bool _isInitialClickDone = false;
    Vec3 _cameraPlace;
};
