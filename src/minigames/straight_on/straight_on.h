#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/spawner.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class SkeletonAnimator;

enum class OBSTACLESTYPE { ROCK, MOSQUIT, FENCE };
BOOST_DESCRIBE_ENUM(OBSTACLESTYPE, ROCK, MOSQUIT, FENCE)

// What to do about one kind of obstacle that can't be ridden round: its button wakes when one is in sight.
struct ObstacleAdds {
    OBSTACLESTYPE Type = OBSTACLESTYPE::FENCE;
    Ref<PointerEventsHandler> Button;
    Ref<CanvasGroup> Outline;         // its light
    Ref<CanvasGroup> DialogueWindow;  // shows what it is for, the first time
    std::string Reaction;             // of the rider
    bool DialogueWasShown = false;
};
BOOST_DESCRIBE_STRUCT(ObstacleAdds, (), (Type, Button, Outline, DialogueWindow, Reaction))

struct RoadObstacle {
    OBSTACLESTYPE Type = OBSTACLESTYPE::ROCK;
    float At = 0;  // along the road
    int Way = 1;   // of a rock
    Ref<CanvasGroup> Thing;
    bool WasVisible = false, IsPassed = false;
};
BOOST_DESCRIBE_STRUCT(RoadObstacle, (), (Type, At, Way))

// Nothing of a ride is kept but that it has succeeded.
struct MgRidingahorseState : IMgStageState {
    bool IsWin = false;
};
BOOST_DESCRIBE_STRUCT(MgRidingahorseState, (), (IsWin))

// A road comes along with rocks, which are ridden round on other ways, and with things for which there is a button.
class MgRidingahorseStage final : public StageShell<MgRidingahorseState> {
    BOOST_DESCRIBE_CLASS(MgRidingahorseStage, (StageShell<MgRidingahorseState>), (), (),
                         (_obstacleAdds, _startButton, _ways, _character, _speed, _lifesCount, _lifes, _obstacles,
                          _models, _road, _background, _trees, _endOfRide, _progrssBar, _clickWaySound, _startSound,
                          _failSound, _reactionSound))

public:
    using State = MgRidingahorseState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsWin; }

protected:
    State GetSolvedState() const override { return {.IsWin = true}; }
    Routine Run() override;
    Routine Farewell() override { return ArriveHome(); }

private:
    void OnStartClick(PointerEventsHandler& button);
    void OnWayClick(PointerEventsHandler& way);
    void OnIconButtonPush(PointerEventsHandler& icon);

    void ShowRoad();
    void CheckInteractions();
    void OnObstacleInVision(RoadObstacle& obstacle);
    void OnIntersectObstacles(RoadObstacle& obstacle);
    void SetIconActive(ObstacleAdds& adds, bool isActive);
    void React(const std::string& animation);
    ObstacleAdds& AddsOf(OBSTACLESTYPE type);
    void ShowWays(bool areShown);
    void ShowStartButton(bool isShown, float seconds);
    void ShowLifes();
    float YOf(int way) const;
    float Length() const;
    Routine ArriveHome();

    List<ObstacleAdds> _obstacleAdds;
    Ref<PointerEventsHandler> _startButton;
    List<Ref<PointerEventsHandler>> _ways;  // from above
    Ref<SkeletonAnimator> _character;
    float _speed = 320;
    int _lifesCount = 3;
    List<Ref<SceneObject>> _lifes;
    List<RoadObstacle> _obstacles;
    List<Ref<SceneObject>> _models;  // by their kind
    Ref<SceneObject> _road;          // with the obstacles; what lies farther off comes more slowly, over and over
    Ref<SceneObject> _background, _trees;
    Ref<SceneObject> _endOfRide;
    Ref<Image> _progrssBar;
    Asset<AudioClip> _clickWaySound, _startSound, _failSound, _reactionSound;

    Vec2 _characterPlace;
    float _way = 0;  // ridden
    int _currentWay = 1, _currentLifesCount = 0;
    bool _isRiding = false, _isStarted = false, _iconButtonPushed = false;
};
