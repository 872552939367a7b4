#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "kits/base_drag_n_drop.h"
#include "kits/pictures.h"
#include "kits/stages/stage_shell.h"

class Collider2D;
class MgFinalBattleStage;
class PointerEnterHandler;
class Text;

struct BaseZoneInfo {
    int Index = 0;
};
BOOST_DESCRIBE_STRUCT(BaseZoneInfo, (), (Index))

struct EnemyUnitInfo {
    int StartHealthPoints = 0, CurrentHealhPoints = 0;
    List<int> PlayerUnitIndexes;  // whose areas cover it
};
BOOST_DESCRIBE_STRUCT(EnemyUnitInfo, (), (StartHealthPoints, CurrentHealhPoints, PlayerUnitIndexes))

struct PlayerUnitInfo {
    int AttackValue = 0, StartZoneRotationAngle = 0;
    int Index = 0, CurrentBaseIndex = 0;
    bool IsPlaced = false;
    int BoostValue = 0, CurrentZoneRotationAngle = 0;
    float StartPosX = 0, StartPosY = 0;
    List<int> BoostUnits;
};
BOOST_DESCRIBE_STRUCT(PlayerUnitInfo, (),
                      (AttackValue, StartZoneRotationAngle, Index, CurrentBaseIndex, IsPlaced, BoostValue,
                       CurrentZoneRotationAngle, StartPosX, StartPosY, BoostUnits))

class MgFinalBattleBaseZone final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MgFinalBattleBaseZone, (DropZoneBase), (), (), ())

public:
    bool IsUnder(Vec2 pointer) const;
};

class MgFinalBattleEnemyUnit final : public Component {
    BOOST_DESCRIBE_CLASS(MgFinalBattleEnemyUnit, (Component), (), (), (EnemyUnitInfo, _deathIcon, _health, _taunt))

public:
    const ::EnemyUnitInfo& Info() const { return EnemyUnitInfo; }
    void ShowHealth(int points);
    bool Taunts(bool isLeft);  // false if it has nothing to say

private:
    ::EnemyUnitInfo EnemyUnitInfo;
    Ref<SceneObject> _deathIcon;
    Ref<SceneObject> _taunt;  // what it thinks of a fleet that has left it; may be missing
    Ref<Text> _health;
};

// Stands on one of the zones for its kind, and covers an area from there.
class MgFinalBattlePlayerUnit : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgFinalBattlePlayerUnit, (Component), (), (),
                         (PlayerUnitInfo, _zoneNormal, _zoneRed, _zoneCollider, _pointerEnterHandler, _image, _boost))

public:
    const ::PlayerUnitInfo& Info() const { return PlayerUnitInfo; }
    const Collider2D& Area() const { return *_zoneCollider; }

    virtual bool MayStandOn(bool isShipZone) const = 0;
    virtual bool IsNika() const { return false; }
    virtual void SetPlaced(bool /*isPlaced*/) {}
    virtual void Turn(float /*angle*/) {}  // its area, which may have an angle of its own

    virtual void Init();
    void SetStage(MgFinalBattleStage& stage) { _stage = stage; }  // they may meet a second fleet in the next one
    void ShowArea(bool isNormal, bool isRed);
    Tween TurnSlowly(float angle);
    void SetPressable(bool isPressable);
    void ShowBoost(bool isBoosted) { ShowIfSet(_boost, {}, isBoosted); }
    SceneObject& Picture() const { return *_image; }

    void OnPointerDown(const PointerEvent&) override;

protected:
    Ref<MgFinalBattleStage> _stage;
    Ref<SceneObject> _zoneNormal, _zoneRed;

private:
    ::PlayerUnitInfo PlayerUnitInfo;
    Ref<Collider2D> _zoneCollider;  // lies with the first one, and is on while that is shown
    Ref<PointerEnterHandler> _pointerEnterHandler;
    Ref<SceneObject> _image;
    Ref<SceneObject> _boost;  // while somebody makes it hit harder; may be missing
};

class MgFinalBattleRifleman final : public MgFinalBattlePlayerUnit {
    BOOST_DESCRIBE_CLASS(MgFinalBattleRifleman, (MgFinalBattlePlayerUnit), (CheckRotateShootingZone), (), (_arrow))

public:
    void Init() override;
    void CheckRotateShootingZone();
    bool MayStandOn(bool isShipZone) const override { return isShipZone; }
    void SetPlaced(bool isPlaced) override {
        if (_arrow) _arrow->Object().SetActive(isPlaced);
    }
    void Turn(float angle) override;

private:
    Ref<Button> _arrow;  // turns its area, unless the scene has other plans for it
};

class MgFinalBattleSeaman final : public MgFinalBattlePlayerUnit {
    BOOST_DESCRIBE_CLASS(MgFinalBattleSeaman, (MgFinalBattlePlayerUnit), (), (), ())

public:
    bool MayStandOn(bool) const override { return true; }
};

class MgFinalBattleSwordsman final : public MgFinalBattlePlayerUnit {
    BOOST_DESCRIBE_CLASS(MgFinalBattleSwordsman, (MgFinalBattlePlayerUnit), (), (), ())

public:
    bool MayStandOn(bool isShipZone) const override { return !isShipZone; }
};

// Doesn't fight: those whose areas touch hers hit harder.
class MgFinalBattleNika final : public MgFinalBattlePlayerUnit {
    BOOST_DESCRIBE_CLASS(MgFinalBattleNika, (MgFinalBattlePlayerUnit), (), (), ())

public:
    bool MayStandOn(bool isShipZone) const override { return isShipZone; }
    bool IsNika() const override { return true; }
};

struct MgFinalBattleState : IMgStageState {
    List<EnemyUnitInfo> EnemyUnitInfos;
    List<PlayerUnitInfo> PlayerUnitInfos;
    List<BaseZoneInfo> BaseZoneInfos;
};
BOOST_DESCRIBE_STRUCT(MgFinalBattleState, (), (EnemyUnitInfos, PlayerUnitInfos, BaseZoneInfos))

// Units are set out so that their areas bring all enemies down together. When the last one stands and that isn't
// so, they begin anew.
class MgFinalBattleStage final : public StageShell<MgFinalBattleState> {
    BOOST_DESCRIBE_CLASS(MgFinalBattleStage, (StageShell<MgFinalBattleState>), (), (),
                         (_gameGroup, _playerUnits, _enemyUnits, _allZones, _shipZones, _rules, _showRules, _hideRules,
                          _firstClick, _secondClick))

public:
    using State = MgFinalBattleState;

    void Take(const MgFinalBattlePlayerUnit& unit);
    void TurnArea(const MgFinalBattlePlayerUnit& unit);

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool IsLost() override { return AreAllPlaced() && !CheckWin(); }
    void UpdateState(const State& state) override;
    void PutBack() override {
        if (_carried != -1) UpdateState(_state);
    }
    bool CheckWin() override;

protected:
    Fading::Pieces FadingPieces() const override { return _gameGroup ? Fading::Pieces{_gameGroup} : Fading::Pieces(); }
    State GetSolvedState() const override;
    void OnUpdate() override {
        if (IsUnderWay()) UpdateHealth();
    }
    void Judge() override;

private:
    void UpdateHealth();
    void Show(int unit);
    int FindZone(int unit) const;
    void Follow();
    void PutDown();
    Routine ReturnToStart(int unit);
    Routine TurnQuarter(int unit);
    void ShowRules() { StartRoutine(FadeRules(true)); }
    void HideRules() { StartRoutine(FadeRules(false)); }
    Routine FadeRules(bool isVisible);
    bool AreAllPlaced() const;
    Routine BeginAnew();

    Ref<SceneObject> _gameGroup;  // what fades on a reset and on a skip; else the whole board
    List<Ref<MgFinalBattlePlayerUnit>> _playerUnits;
    List<Ref<MgFinalBattleEnemyUnit>> _enemyUnits;
    List<Ref<MgFinalBattleBaseZone>> _allZones, _shipZones;
    Ref<CanvasGroup> _rules;  // may be missing, with its buttons
    Ref<Button> _showRules, _hideRules;
    Asset<AudioClip> _firstClick, _secondClick;

    List<Vec2> _bench;
    int _carried = -1;
    Vec2 _startPos;
    RoutineHandle _drag, _fidgeting;
    std::optional<OnTop> _onTop;  // who is carried
};
