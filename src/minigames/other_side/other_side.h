#pragma once

#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "engine/physics/collider.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

// Runs and jumps, drawn as a skeleton or moved by an animator's triggers: idle, run, jump, collide, win.
class MmgOldarcadeCharacter final : public Component {
    BOOST_DESCRIBE_CLASS(MmgOldarcadeCharacter, (Component), (), (), ())

public:
    void SetAnimationTrigger(const std::string& newTrigger);
};

struct MmgOldarcadeState : IMgStageState {
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(MmgOldarcadeState, (), (IsWon))

// The game within an old machine: somebody runs, the ground with its obstacles comes along, and the joystick lets them
// jump. Whoever runs into something begins again, over the same ground.
class MmgOldarcadeStage final : public StageShell<MmgOldarcadeState> {
    BOOST_DESCRIBE_CLASS(MmgOldarcadeStage, (StageShell<MmgOldarcadeState>), (OnPlayButtonClick, OnJoystickClick), (),
                         (_character, _parentForInstantiatedGroundTiles, _parentForInstantiatedBackTiles,
                          _startGroundTile, _finishGroundTile, _groundPrototype, _movingBack, _obstaclesPrototypes,
                          _winImage, _joystickAnimator, _playButtonAnimator, _joystick, _playButton, _screen,
                          _numberOfGroundTiles, _groundSpeed, _backSpeed, _minDistanceBetweenObstacles,
                          _maxDistanceBetweenObstacles, _jumpHeight, _jumpTime, _jumpAudio, _collisionAudio,
                          _playLight))

public:
    using State = MmgOldarcadeState;

    void OnPlayButtonClick();
    void OnJoystickClick();

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsWon; }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State& state) override { return RollBack(state); }
    Routine Run() override;
    Routine Farewell() override { return Arrive(); }

private:
    void GenerateGround();
    void GenerateBack();
    void GenerateObstacles();
    SceneObject& Copy(const SceneObject& model, SceneObject& parent, Vec2 place);

    void OnScreenClick(PointerEventsHandler& screen);
    Routine RunCourse();
    void ShowCourse();
    bool HasCollided() const;
    void SetRunning(bool isRunning);
    Routine Roll(float way);
    Routine RollBack(State start);
    Routine Arrive();
    float GetGroundDestinationX() const;
    Vec2 FinishPlace() const;

    Ref<MmgOldarcadeCharacter> _character;  // with a collider
    Ref<SceneObject> _parentForInstantiatedGroundTiles, _parentForInstantiatedBackTiles;
    Ref<SceneObject> _startGroundTile, _finishGroundTile, _groundPrototype, _movingBack;
    List<Ref<SceneObject>> _obstaclesPrototypes;
    Ref<Tintable> _winImage;
    Ref<Animator> _joystickAnimator, _playButtonAnimator;       // move as they are pressed
    Ref<PointerEventsHandler> _joystick, _playButton, _screen;  // the screen does what is to be done next
    int _numberOfGroundTiles = 14;
    float _groundSpeed = 50, _backSpeed = 15;  // in hundredths of a tile a second; the first one counts, too
    float _minDistanceBetweenObstacles = 400, _maxDistanceBetweenObstacles = 600;
    float _jumpHeight = 150, _jumpTime = 1;
    Asset<AudioClip> _jumpAudio, _collisionAudio;
    Ref<SceneObject> _playLight;  // shines while nobody runs; may be missing

    List<Ref<Collider2D>> _obstacles;
    Vec2 _characterStartPosition, _groundStart, _backStart;
    List<Subscription> _presses;
    bool _isGameRunning = false, _isPlayPressed = false;
    float _way = 0;    // how far the ground has come
    float _jump = -1;  // of which seconds have passed; below 0 there is none
};
