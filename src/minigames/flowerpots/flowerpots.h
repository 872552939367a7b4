#pragma once

#include "engine/base/list.h"
#include "kits/hold_stage.h"
#include "minigames/flowerpots/figures.h"

// Told by their press.
class MgTrespasserPiece : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgTrespasserPiece, (Component), (), (), ())

public:
    Event<MgTrespasserPiece&> OnPressed;

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }
};

class MgTrespasserLadder final : public MgTrespasserPiece {
    BOOST_DESCRIBE_CLASS(MgTrespasserLadder, (MgTrespasserPiece), (), (), ())
};

// Where a ladder can stand.
class MgTrespasserLadderSlot final : public MgTrespasserPiece, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(MgTrespasserLadderSlot, (MgTrespasserPiece), (), (), (_ladderSlotSprite, _heldLadder))

public:
    const Ref<MgTrespasserLadder>& HeldLadder() const { return _heldLadder; }
    void SetLadder(const Ref<MgTrespasserLadder>& ladder);  // none: it is empty

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

private:
    Ref<SceneObject> _ladderSlotSprite;  // marks it while it is empty; may be its own picture
    Ref<MgTrespasserLadder> _heldLadder;
    std::optional<Color> _markColor;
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
                         (_setPlayer, _setEnemy, _minSnapDistance, _healthSlot, _setLadders, _ladderSlots, _movePoint,
                          _ladderUpSfx, _ladderDownSfx, _playerUpSfx, _playerDownSfx, _stageCompleteOptionals,
                          _playerMovePoint, _enemyMovePoint, _house, _hitSfx))

public:
    using State = MgTrespasserState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool IsLost() override { return _state.PlayerHealth <= 0; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.PlayerFloorLevel > 3; }
    void PutBack() override;
    Routine Skip(bool isChained) override;

protected:
    static constexpr int Player = -1;  // among the things held; the others are ladders

    std::optional<Routine> JourneyTo(const State&) override { return GoBackToStart(); }
    Routine Run() override;
    void Follow(int thing, Vec2 pointer) override;
    bool IsOnlyPointedAt(int thing) const override { return thing != Player && CanSendHimTo(thing); }
    Routine LetGo(int thing) override;
    Routine Farewell() override { return WinRoutine(); }

private:
    void OnPlayerPressed();
    void TakeLadder(int ladder);
    void OnHousePressed(MgTrespasserPiece& house);

    Routine SendTo(Vec2 place);
    Vec2 FootOf(int ladder) const;
    bool CanSendHimTo(int ladder) const;
    Routine TryClimbLadder();
    int GetClosestLadder() const;  // the slot of one that he can climb, or -1
    Routine SetLadder(int ladder);

    void TakeHit(MgTrespasserProjectile& stone);
    void ShowHealth();
    Routine GoBackToStart();
    Routine WinRoutine();

    Ref<MgTrespasserPlayer> _setPlayer;
    Ref<MgTrespasserEnemy> _setEnemy;
    float _minSnapDistance = 50;
    List<Ref<SceneObject>> _healthSlot;
    List<Ref<MgTrespasserLadder>> _setLadders;
    List<Ref<MgTrespasserLadderSlot>> _ladderSlots;
    Ref<SceneObject> _movePoint;  // where a skip leads him
    Asset<AudioClip> _ladderUpSfx, _ladderDownSfx, _playerUpSfx, _playerDownSfx;
    bool _stageCompleteOptionals = false;  // at the end both go somewhere
    Ref<SceneObject> _playerMovePoint, _enemyMovePoint;
    Ref<MgTrespasserPiece> _house;  // he goes where it is pressed
    Asset<AudioClip> _hitSfx;

    List<int> _startSlots;
    List<Subscription> _presses;
    Vec2 _grip;           // from the pointer to the ladder that is held
    int _called = -1;     // the ladder that was pressed while one is put down: he goes there next
    bool _isOut = false;  // things are thrown at him
};
