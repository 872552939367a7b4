#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/drawn_board.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Image;

namespace MG::Findaway {

enum class Direction { Left, Right, Up, Down };
enum class Mode { Easy, Hard };

// Something on the way that springs once, and is in the way for good.
class MgFindawayObstacle final : public Component {
    BOOST_DESCRIBE_CLASS(MgFindawayObstacle, (Component), (), (), (_ready, _sprung))

public:
    void SetTriggered(bool isTriggered);
    Routine TriggerEffect();

private:
    Ref<SceneObject> _ready, _sprung;
};

struct WaypointData {
    int Waypoint = -1;  // -1: there is no way
    int Obstacle = -1;  // -1: it is free
};

// The tracks. "o" crossings, "S" the start, "F" the goal, "-" and "|" tracks, "x" something in the way.
class MgFindawayTracks final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgFindawayTracks, (DrawnBoard), (), (), ())

public:
    void Init();
    WaypointData GetNext(int waypoint, Direction direction) const;  // an order is followed up to the next crossing
    std::vector<int> GetWay(int from, int onto) const;              // the orders for the shortest free one
    Vec2 PlaceOfWaypoint(int waypoint) const { return PlaceOf(Size().CellAt(waypoint)); }
    int Start() const { return Size().IndexOf(Find('S')); }
    int Goal() const { return Size().IndexOf(Find('F')); }
    const List<Ref<MgFindawayObstacle>>& Obstacles() const { return _obstacles; }

private:
    List<Ref<MgFindawayObstacle>> _obstacles;
    List<int> _obstacleCells;
};

// Where orders are written. Several stages share it, one after another.
class MgFindawayControlsView final : public Component {
    BOOST_DESCRIBE_CLASS(MgFindawayControlsView, (Component), (), (),
                         (_arrowBtns, _goBtn, _easyModeTgl, _easyModeOn, _commandImgs, _directionSprites,
                          _arrowClickSfx))

public:
    Event<int> OnCommandAdd;
    Event<> OnGoClick;
    Event<bool> OnEasyModeToggle;

    void Init();
    int MaxCommands() const { return static_cast<int>(_commandImgs.size()); }
    bool IsEasyMode() const { return _isEasyMode; }
    void SetMode(bool isEasy);
    void LoadCommands(const std::vector<int>& directions);
    void ShowProgress(int command);  // which one is followed now; -1: none

private:
    List<Ref<PointerEventsHandler>> _arrowBtns;  // left, right, up, down
    Ref<PointerEventsHandler> _goBtn, _easyModeTgl;
    Ref<SceneObject> _easyModeOn;
    List<Ref<Image>> _commandImgs;
    List<Asset<Sprite>> _directionSprites;
    Asset<AudioClip> _arrowClickSfx;

    List<Subscription> _presses;
    bool _isEasyMode = false;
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
                         (_tracks, _playerMark, _controlsView, _playerMoveSfx, _obstacleSfx, _onCompleteSfx))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

private:
    void ShowOrders();
    void AddCommand(int direction);
    void ChangeMode(bool isEasy);
    Routine ProcessCommands(float speed);
    Routine MoveToObstacle(WaypointData link, float speed);
    Routine MovePlayer(Vec2 place, float speed);
    Routine ResetPlayerPosition();
    void ClearCommands();
    int CurrentWaypoint() const;

    Ref<MgFindawayTracks> _tracks;
    Ref<CanvasGroup> _playerMark;  // looks up
    Ref<MgFindawayControlsView> _controlsView;
    Asset<AudioClip> _playerMoveSfx, _obstacleSfx, _onCompleteSfx;

    List<Subscription> _orders;
};

}  // namespace MG::Findaway
