#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/drawn_board.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Animator;
class AudioClip;
class SkeletonAnimator;

namespace MG::Findaway {

enum class Direction { Left, Right, Up, Down };
BOOST_DESCRIBE_ENUM(Direction, Left, Right, Up, Down)

enum class Mode { Easy, Hard };

// Something on the way that springs once, and is in the way for good. Its first clip shows that, or an animation of
// its skeleton, or another picture.
class MgFindawayObstacle final : public Component {
    BOOST_DESCRIBE_CLASS(MgFindawayObstacle, (Component), (), (),
                         (_animation, _skeleton, _activationAnimName, _activatedStaticAnimName, _ready, _sprung))

public:
    void SetTriggered(bool isTriggered);
    Routine TriggerEffect();

private:
    void ShowPicture(bool isTriggered);

    Ref<SceneObject> _animation;
    Ref<SkeletonAnimator> _skeleton;
    std::string _activationAnimName, _activatedStaticAnimName;  // as it springs, and from then on
    Ref<SceneObject> _ready, _sprung;
};

class MgFindawayWaypoint;

struct WaypointData {
    Findaway::Direction Direction = Findaway::Direction::Left;
    Ref<MgFindawayWaypoint> Waypoint;
    Ref<MgFindawayObstacle> Obstacle;  // in the way to it
};
BOOST_DESCRIBE_STRUCT(WaypointData, (), (Direction, Waypoint, Obstacle))

// A place at which an order ends, and where one leads from there.
class MgFindawayWaypoint final : public Component {
    BOOST_DESCRIBE_CLASS(MgFindawayWaypoint, (Component), (), (), (_connectedWaypoints))

public:
    const WaypointData* GetNext(Direction direction) const;  // nullptr: nowhere
    const List<WaypointData>& Links() const { return _connectedWaypoints; }
    void Connect(WaypointData link) { _connectedWaypoints.push_back(std::move(link)); }

private:
    List<WaypointData> _connectedWaypoints;
};

// The short form for tracks that run straight. "o" crossings, "S" the start, "F" the goal, "-" and "|" tracks, "x"
// something in the way. Its crossings become waypoints.
class MgFindawayTracks final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgFindawayTracks, (DrawnBoard), (), (), ())

public:
    void Generate();
    const List<Ref<MgFindawayWaypoint>>& Waypoints() const { return _waypoints; }  // start first, goal last
    const List<Ref<MgFindawayObstacle>>& Obstacles() const { return _obstacles; }

private:
    List<Ref<MgFindawayWaypoint>> _waypoints;
    List<Ref<MgFindawayObstacle>> _obstacles;
};

// Where orders are written. Several stages share it, one after another.
class MgFindawayControlsView final : public Component {
    BOOST_DESCRIBE_CLASS(MgFindawayControlsView, (Component), (), (),
                         (_canvasGroup, _leftBtn, _rightBtn, _upBtn, _downBtn, _goBtn, _easyModeTgl, _easyModeOn,
                          _commandImgs, _commandsContainer, _commandImg, _leftDirSprite, _rigthDirSprite, _upDirSprite,
                          _downDirSprite, _key, _arrowClickSfx))

public:
    static constexpr int MaxCommands = 9;

    Event<int> OnCommandAdd;
    Event<> OnGoClick;
    Event<bool> OnEasyModeToggle;

    void Init();
    bool IsEasyMode() const { return _isEasyMode; }
    void SetMode(bool isEasy);
    void SetVisible(bool isVisible);
    void LoadCommands(const std::vector<int>& directions);
    void Nudge(int direction);
    void ShowProgress(int command);  // which one is followed now; -1: none

protected:
    void OnDisabled() override;

private:
    const Asset<Sprite>& SpriteOf(int direction) const;

    Ref<CanvasGroup> _canvasGroup;  // else its own
    Ref<SceneObject> _leftBtn, _rightBtn, _upBtn, _downBtn, _goBtn;
    Ref<SceneObject> _easyModeTgl, _easyModeOn;  // the second one is seen in easy mode; a Toggle needs none
    List<Ref<SceneObject>> _commandImgs;         // one for each order
    Ref<SceneObject> _commandsContainer;         // or as many copies of one lie there
    Ref<SceneObject> _commandImg;
    Asset<Sprite> _leftDirSprite, _rigthDirSprite, _upDirSprite, _downDirSprite;
    Ref<SceneObject> _key;  // goes a little way with each arrow
    Asset<AudioClip> _arrowClickSfx;

    List<Subscription> _presses;
    bool _isEasyMode = false;
    Vec3 _keyDefaultPosition;
    Tween _keyTween, _visibilityTween;
};

struct State : IMgStageState {
    int Mode = 0;
    List<bool> Obstacles;  // sprung
    List<int> Commands;
    int CurrentCommand = -1;  // the last one that was begun
};
BOOST_DESCRIBE_STRUCT(State, (), (Mode, Obstacles, Commands, CurrentCommand))

// A marker follows orders. They are written down and followed in one go, or else each at once.
class MgFindawayStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgFindawayStage, (StageShell<State>), (), (),
                         (_fader, _stageCanvasGroup, _tracks, _waypoints, _obstacles, _commandsToPlayOnSkip,
                          _playerMark, _facesItsWay, _controlsView, _controlsPosition, _playerMoveSfx, _obstacleSfx,
                          _onCompleteSfx))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    void BeginStage(Callback onComplete) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    void SetOpen(bool isOpen) override;
    void OnDisabled() override;

private:
    void DropImpossibleCommands();
    void ShowOrders();
    void AddCommand(int direction);
    void ChangeMode(bool isEasy);
    Routine ProcessCommands();
    Routine MoveToObstacle(WaypointData link);
    Routine MovePlayer(Vec3 place);
    void StopPlayerMoveSfx();
    Routine ResetPlayerPosition();
    void ClearCommands();
    MgFindawayWaypoint& CurrentWaypoint() const;
    List<int> FindWay() const;  // the orders for the shortest free one

    Ref<CanvasGroup> _fader;                   // covers the stage during a reset; else the stage fades
    Ref<CanvasGroup> _stageCanvasGroup;        // its own unless another one is named
    Ref<MgFindawayTracks> _tracks;             // in place of the next two
    List<Ref<MgFindawayWaypoint>> _waypoints;  // start first, goal last
    List<Ref<MgFindawayObstacle>> _obstacles;
    List<Direction> _commandsToPlayOnSkip;  // without them it finds a way
    Ref<CanvasGroup> _playerMark;
    bool _facesItsWay = false;  // it is seen from above then, and looks up
    Ref<MgFindawayControlsView> _controlsView;
    Vec2 _controlsPosition;                                         // its place in this stage
    Asset<AudioClip> _playerMoveSfx, _obstacleSfx, _onCompleteSfx;  // the first one loops

    List<Subscription> _orders;
    float _playerAngle = 0;
    bool _isMoveHeard = false;
};

}  // namespace MG::Findaway
