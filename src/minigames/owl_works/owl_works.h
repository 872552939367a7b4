#pragma once

#include "engine/base/list.h"
#include "engine/physics/contact_events.h"
#include "kits/falling_thing.h"
#include "kits/stages/stage_shell.h"

class Collider2D;

namespace MG::StartingMechanism {

class MmgStartingMechanismHole;

// Falls until it lies still.
class MmgStartingMechanismBall final : public FallingThing {
    BOOST_DESCRIBE_CLASS(MmgStartingMechanismBall, (FallingThing), (), (), ())

public:
    Ref<MmgStartingMechanismHole> Hole;  // in which it is

    bool IsBallInHole() const { return Hole != nullptr; }
    Routine Fall(bool& hasMoved);  // it may end in a hole
    bool Touches(const Collider2D& other) const;
};

// Swallows the ball and lets it come up at another hole.
class MmgStartingMechanismHole final : public Component, public ITriggerEnter, public ITriggerExit {
    BOOST_DESCRIBE_CLASS(MmgStartingMechanismHole, (Component), (), (), (_endHole))

public:
    bool IsHoleOpen = false;  // it is shut while the ball lies on it, having come up there

    MmgStartingMechanismHole& EndHole() const { return *_endHole; }
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;

private:
    Ref<MmgStartingMechanismHole> _endHole;
};

struct State : IMgStageState {
    List<int> HolesState;  // 1: shut
    float MazeAngle = 0;   // quarter turns
    float BallX = 0, BallY = 0;
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (HolesState, MazeAngle, BallX, BallY, IsWon))

// A maze is turned by quarters, and the ball in it falls each time. It has to come to rest at the exit.
class MmgStartingMechanismStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgStartingMechanismStage, (StageShell<State>), (RotateTheMaze), (),
                         (_maze, _ball, _holes, _exitCollider, _resetAudio, _turnAudio, _ballEndMovementAudio,
                          _ballInHoleAudio, _endsUpright))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.IsWon; }
    Routine Skip(bool isChained) override;

    void RotateTheMaze(int direction);

protected:
    std::optional<Routine> JourneyTo(const State& state) override { return TurnBack(state); }
    Routine Farewell() override;

private:
    Routine Turn(int direction);
    Routine LetBallFall();
    Routine ThroughHole(MmgStartingMechanismHole& hole);
    Routine PutBall(Vec2 place, float seconds);
    Routine TurnBack(State start);

    Ref<SceneObject> _maze;
    Ref<MmgStartingMechanismBall> _ball;
    List<Ref<MmgStartingMechanismHole>> _holes;
    Ref<Collider2D> _exitCollider;
    Asset<AudioClip> _resetAudio, _turnAudio, _ballEndMovementAudio, _ballInHoleAudio;
    bool _endsUpright = false;  // where it is worth being looked at the right way up

    Vec2 _ballStartPosition;
};

}  // namespace MG::StartingMechanism
