#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/physics/contact_events.h"
#include "kits/falling_thing.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"

class Collider2D;
class MmgFishmazeStage;

// Turns the maze or something in it.
class MmgFishmazeButton final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MmgFishmazeButton, (Component), (), (), ())

public:
    void Init(std::function<void()> press) { _press = std::move(press); }
    void SetRaycast(bool isOpen) { CanvasGroup::Of(Object()).SetBlocksRaycasts(isOpen); }
    void OnPointerClick(const PointerEvent&) override { _press(); }

private:
    std::function<void()> _press;
};

// Tells what it touches on its way.
class MmgFishmazeFishController final : public FallingThing, public ICollisionBegin, public ITriggerEnter {
    BOOST_DESCRIBE_CLASS(MmgFishmazeFishController, (FallingThing), (), (), ())

public:
    Event<const Collider2D&> OnTouch;

    void OnCollisionBegin(const Contact& contact) override { OnTouch(contact.other); }
    void OnTriggerEnter(const Contact& contact) override { OnTouch(contact.other); }
};

// An arm that turns about its end. Where something solid is in its way it turns back.
class MmgFishmazeObstaclesController final : public Component {
    BOOST_DESCRIBE_CLASS(MmgFishmazeObstaclesController, (Component), (), (), ())

public:
    int Angle() const { return static_cast<int>(std::lround(Object().LocalAngle())) % 360; }
    Routine Rotate(int direction, const Collider2D& fish, const Collider2D& collectible);
    Tween TurnTo(int angle);

private:
    std::vector<Collider2D*> Touched() const;  // by whatever is solid on and below it
};

struct MmgFishmazeState : IMgStageState {
    bool HasCollected = false, ReachedExit = false;
    List<int> ObstaclesAngles;
    int MazeAngle = 0;
    List<float> PlayerPosition, CollectiblePosition;
};
BOOST_DESCRIBE_STRUCT(MmgFishmazeState, (),
                      (HasCollected, ReachedExit, ObstaclesAngles, MazeAngle, PlayerPosition, CollectiblePosition))

// A fish sinks in a maze that is turned by quarters, as are some arms in it. First it has to find what it misses, and
// then the exit.
class MmgFishmazeStage final : public StageShell<MmgFishmazeState> {
    BOOST_DESCRIBE_CLASS(MmgFishmazeStage, (StageShell<MmgFishmazeState>), (IsGoalCollected), (),
                         (_maze, _fish, _obstacles, _startObstaclesAngles, _exit, _collectible, _startPlayerPosition,
                          _winPlayerPosition, _startCollectiblePosition, _obstaclesButtons, _mazeButtonUp,
                          _mazeButtonDown, _fishStartsMovingSound, _fishStopsSound, _goalCollectSound,
                          _mazeRotationLeftSound, _mazeRotationRightSound, _obstaclesRotationSounds))

public:
    using State = MmgFishmazeState;

    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.HasCollected && _state.ReachedExit; }
    Routine Skip(bool isChained) override;

    bool IsGoalCollected() const { return _state.HasCollected; }

protected:
    Routine Run() override;
    std::optional<Routine> JourneyTo(const State& state) override { return TurnBack(state); }

private:
    enum class Turned { Maze, Obstacle };

    void OnButtonClick(Turned what, int id);
    Routine Turn(Turned what, int id);
    Routine RotateTheMaze(int direction);
    Routine RotateObstacles(int index);
    Routine TurnBack(State start);

    void OnTouch(const Collider2D& other);
    void SetCollectible(bool isCollected);
    void SetButtonsRaycast(bool isOpen);
    void SaveState();

    Ref<SceneObject> _maze;
    Ref<MmgFishmazeFishController> _fish;
    List<Ref<MmgFishmazeObstaclesController>> _obstacles;
    List<int> _startObstaclesAngles;
    Ref<Collider2D> _exit, _collectible;
    Vec2 _startPlayerPosition, _winPlayerPosition, _startCollectiblePosition;
    List<Ref<MmgFishmazeButton>> _obstaclesButtons;
    Ref<MmgFishmazeButton> _mazeButtonUp, _mazeButtonDown;
    Asset<AudioClip> _fishStartsMovingSound, _fishStopsSound, _goalCollectSound, _mazeRotationLeftSound,
        _mazeRotationRightSound;
    List<Asset<AudioClip>> _obstaclesRotationSounds;

    SoundRound _obstacleSounds;
};
