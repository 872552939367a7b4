#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "kits/figure_stage.h"
#include "kits/objects_of.h"

class AudioClip;

// A buoy at which a ship can lie.
class MmgShipsDotController final : public OpenPlace {
    BOOST_DESCRIBE_CLASS(MmgShipsDotController, (OpenPlace), (), (), (_adjacentDots, _free, _barred))

public:
    const List<Ref<MmgShipsDotController>>& AdjacentDots() const { return _adjacentDots; }
    void SetBarred(bool isBarred);  // an arm on the way to it can't swing: its mark says so

private:
    List<Ref<MmgShipsDotController>> _adjacentDots;
    Ref<SceneObject> _free, _barred;
};

class MmgShipsMovingObjController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgShipsMovingObjController, (PointerEventsHandler), (), (),
                         (_startPosition, _isWinObj, _winPosition))

public:
    const MmgShipsDotController* StartPosition() const { return _startPosition.Get(); }
    const MmgShipsDotController* WinPosition() const { return _winPosition.Get(); }
    bool IsWinObj() const { return _isWinObj; }

private:
    Ref<MmgShipsDotController> _startPosition, _winPosition;
    bool _isWinObj = false;
};

struct Obstacle {
    List<Ref<MmgShipsDotController>> Dots;  // between which it lies in turn, beginning with the first two
};
BOOST_DESCRIBE_STRUCT(Obstacle, (), (Dots))

// A pier that turns on a pole. Its arms lie across the ways between buoys.
class MmgShipsRotatingObjController final : public Component {
    BOOST_DESCRIBE_CLASS(MmgShipsRotatingObjController, (Component), (), (), (_obstacles))

public:
    using Dot = const MmgShipsDotController*;
    using Segment = std::pair<Dot, Dot>;

    // After so many steps: which way does a ship push it, 1 or -1; 0 when no arm lies there.
    int GetRotationDirection(int steps, Dot start, Dot end) const;
    std::vector<Dot> GetDotsToPassBy(int steps, int direction) const;  // that its arms sweep
    std::vector<Segment> Segments(int steps) const;                    // on which they lie

private:
    List<Obstacle> _obstacles;
};

struct MmgShipsState : IMgStageState {
    List<int> MovingObjectsPositions;  // the dot of each ship
    List<int> RotationsCounter;        // the steps that each pier has turned
};
BOOST_DESCRIBE_STRUCT(MmgShipsState, (), (MovingObjectsPositions, RotationsCounter))

// The ferry has to get out of a full harbour. Ships push the piers aside, unless somebody lies behind them.
class MmgShipsStage final : public FigureStage<MmgShipsState> {
    BOOST_DESCRIBE_CLASS(MmgShipsStage, (FigureStage<MmgShipsState>), (OnMovingObjClick, OnDotClick), (),
                         (_movingObjects, _rotatingObjects, _dots, _rotationAngleStep, _clickSound, _moveSound,
                          _rotateSound, _blockedSound))

public:
    using State = MmgShipsState;

    // By their own presses, or by whatever else the scene has for them.
    void OnMovingObjClick(const MmgShipsMovingObjController& ship) { PressFigure(IndexOf(_movingObjects, &ship)); }
    void OnDotClick(const MmgShipsDotController& dot) { Press(IndexOf(_dots, &dot)); }

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    bool IsLost() override { return false; }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;

protected:
    Fading::Pieces FadingPieces() const override { return ObjectsOf(_movingObjects); }
    State GetSolvedState() const override;
    void ShowState(const State& state) override;
    std::vector<int> TargetsOf(int ship) const override;
    void ShowPicked(int ship, bool isPicked) override;
    Routine GoTo(int ship, int dot) override;

private:
    int WinObject() const;
    int StepsAround() const { return std::max(360 / _rotationAngleStep, 1); }
    struct Push {
        int platform = 0, direction = 0;  // 0: no arm lies there
        SceneObject* blocker = nullptr;   // why it can't turn
    };
    Push PushOnWay(int ship, int dot) const;
    SceneObject* WhoBlocks(int ship, int platform, int direction) const;  // nullptr: nobody
    Tween Turn(int platform, float steps, float seconds);

    List<Ref<MmgShipsMovingObjController>> _movingObjects;
    List<Ref<MmgShipsRotatingObjController>> _rotatingObjects;
    List<Ref<MmgShipsDotController>> _dots;
    AtLeastOne _rotationAngleStep = 90;
    Asset<AudioClip> _clickSound, _moveSound, _rotateSound, _blockedSound;
};
