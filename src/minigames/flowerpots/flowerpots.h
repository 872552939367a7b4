#pragma once

#include "engine/animation/skeleton_animator.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "kits/hold_stage.h"
#include "kits/spawner.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

// Told by their press.
class MgTrespasserPiece final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgTrespasserPiece, (Component), (), (), ())

public:
    Event<MgTrespasserPiece&> OnPressed;

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }
};

// What falls. Its own object is hit where it is.
class MgTrespasserProjectile final : public Component {
    BOOST_DESCRIBE_CLASS(MgTrespasserProjectile, (Component), (), (), ())
};

struct MgTrespasserState : IMgStageState {
    int PlayerFloorLevel = 0;  // floors climbed
    int PlayerHealth = 0;
    List<int> SlotStates;  // the ladder in each slot, or -1
};
BOOST_DESCRIBE_STRUCT(MgTrespasserState, (), (PlayerFloorLevel, PlayerHealth, SlotStates))

// Somebody climbs a house, ladder by ladder, while somebody above throws things down. The player leads him along his
// floor and moves the ladders, of which there are fewer than floors. Whoever is hit too often begins again at the foot.
class MgTrespasserStage final : public HoldStage<MgTrespasserState> {
    BOOST_DESCRIBE_CLASS(MgTrespasserStage, (HoldStage<MgTrespasserState>), (), (),
                         (_setPlayer, _setEnemy, _leftRangeTransform, _rightRangeTransform, _walkSpeed, _moveDistance,
                          _minSnapDistance, _movementTime, _setProjectile, _ground, _healthSlot, _setLadders,
                          _ladderSlots, _house, _gift, _ladderUpSfx, _ladderDownSfx, _playerUpSfx, _hitSfx, _throwSfx))

public:
    using State = MgTrespasserState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool IsLost() override { return _state.PlayerHealth <= 0; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.PlayerFloorLevel > 3; }
    void PutBack() override;

protected:
    static constexpr int Player = -1;  // among the things held; the others are ladders

    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override;
    Routine Run() override;
    void Follow(int thing, Vec2 pointer) override;
    bool IsOnlyPointedAt(int thing) const override { return thing != Player && IsOnHisFloor(thing); }
    Routine LetGo(int thing) override;
    Routine Farewell() override { return Win(); }

private:
    void OnPlayerPressed(MgTrespasserPiece& player);
    void OnLadderPressed(MgTrespasserPiece& ladder);
    void OnHousePressed(MgTrespasserPiece& house);

    void Walk(float seconds);
    Routine SendTo(Vec2 place);
    bool IsOnHisFloor(int ladder) const;
    Routine TryClimbLadder();
    int GetClosestLadder() const;  // the slot of one that he can climb, or -1
    Routine SetLadder(int ladder);

    Routine ThrowStones();
    void ThrowStone();
    void TakeHits();
    void TakeHit();
    bool IsSheltered() const;

    Vec2 PlaceOn(int floor) const;  // where he stands at first
    void ShowHealth();
    Routine Travel(int floor);
    Routine Win();

    Ref<SkeletonAnimator> _setPlayer, _setEnemy;
    Ref<SceneObject> _leftRangeTransform, _rightRangeTransform;  // of both walks
    float _walkSpeed = 260, _moveDistance = 112;                 // the height of a floor
    float _minSnapDistance = 50;
    float _movementTime = 1.3f;  // between two throws
    Ref<MgTrespasserProjectile> _setProjectile;
    Ref<SceneObject> _ground;
    List<Ref<SceneObject>> _healthSlot;
    List<Ref<MgTrespasserPiece>> _setLadders;
    List<Ref<SceneObject>> _ladderSlots;  // where a ladder's foot stands; the first ones hold them at first
    Ref<MgTrespasserPiece> _house;        // he goes where it is pressed
    Ref<SceneObject> _gift;               // what he has brought
    Asset<AudioClip> _ladderUpSfx, _ladderDownSfx, _playerUpSfx, _hitSfx, _throwSfx;

    Vec2 _initialPosition;
    List<int> _startSlots;
    std::optional<float> _wantedX;  // where he is led
    std::string _walks;             // how he is seen to
    bool _isClimbing = false;
    RoutineHandle _throwing;  // things at him, as long as he is out
    float _safe = 0;          // seconds in which nothing hurts him
    Spawner<MgTrespasserProjectile> _stones;
};
