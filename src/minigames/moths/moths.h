#pragma once

#include "engine/base/list.h"
#include "kits/drawn_board.h"
#include "kits/open_place.h"
#include "kits/target_stage.h"
#include "minigames/moths/hunt.h"

#include <optional>

class Animator;
class AudioClip;

namespace MG::Pursuit2 {

// A flagstone. It is dark unless it is seen.
class MgPursuitTile : public OpenPlace {
    BOOST_DESCRIBE_CLASS(MgPursuitTile, (OpenPlace), (X, Y, Type), (), (_darkTile))

public:
    bool IsVisible = false;
    int X = 0, Y = 0, Type = Default;  // column, row and what it is, where it lies in the scene

    void SetVisible(bool isVisible, float time);
    virtual void SetActive(bool /*isActive*/, bool /*isDangerous*/, float /*time*/) {}
    SceneObject& Darkness() const;

private:
    Ref<CanvasGroup> _darkTile;
};

// One that can be pressed. It may have a mark that tells where whoever goes is caught.
class MgPursuitActiveTile final : public MgPursuitTile {
    BOOST_DESCRIBE_CLASS(MgPursuitActiveTile, (MgPursuitTile), (), (), (_danger))

public:
    void SetActive(bool isActive, bool isDangerous, float time) override;

private:
    Ref<CanvasGroup> _danger;
};

// "#" wall, "o" water, "m" a moth asleep; anything else is free.
class MgPursuitBoard final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgPursuitBoard, (DrawnBoard), (), (), (CustomCellDrawing, _tiles, _darkness))

public:
    void SpawnBoard();
    Map KindsOfCells() const;
    std::vector<Position> All(char sign) const;  // row by row
    const List<Ref<MgPursuitTile>>& Tiles() const { return _all; }
    Position CellAt(int index) const { return {Size().CellAt(index).column, Size().CellAt(index).row}; }
    int IndexOf(Position cell) const { return Size().IndexOf({cell.X, cell.Y}); }
    MgPursuitTile& TileAt(Position cell) const { return *_all[IndexOf(cell)]; }

protected:
    void Draw() override;

private:
    Map CustomCellDrawing;            // in place of a layout
    List<Ref<MgPursuitTile>> _tiles;  // those that lie in the scene, which need neither
    Ref<SceneObject> _darkness;       // also covers what lies on the floor; without it each cell keeps its own

    List<Ref<MgPursuitTile>> _all;
};

// It sleeps until the light falls on it, and then flies after it. It may have a picture for either; else it is one
// group, which is seen when it sleeps in the light or is awake.
class MgPursuitEnemy final : public Component {
    BOOST_DESCRIBE_CLASS(MgPursuitEnemy, (Component), (), (), (_asleep, _awake, _fallAudio))

public:
    void Show(Vec2 place, bool isSeen, bool isAwake, float time);
    Routine Move(std::vector<Vec2> places, bool endsInWater, float time);

private:
    Ref<CanvasGroup> _asleep, _awake;
    Asset<AudioClip> _fallAudio;
};

// Lies on a map that is wider than the screen, and brings the figure into view.
class MgPursuitMapController final : public Component {
    BOOST_DESCRIBE_CLASS(MgPursuitMapController, (Component), (), (), ())

public:
    void UpdateMap(const SceneObject& newPosition, float time);

private:
    std::optional<Vec3> _home;  // from which it is moved
};

// Something is found, and used elsewhere. Its locks hold until then, or from then on.
struct MgEvent {
    bool IsLocking = false;                      // from then on
    List<Position> ThreeCellsLockIds, BlockIds;  // not to be pressed; walls to the enemies
    List<Position> ItemIds, UseAreaIds;
    Ref<CanvasGroup> ItemOnMap, ItemOnInterface;  // lying there, carried
    Ref<::Animator> Animator;
    std::string Animation;           // played where it is used
    Ref<CanvasGroup> Before, After;  // or how the place looks
};
BOOST_DESCRIBE_STRUCT(MgEvent, (),
                      (IsLocking, ThreeCellsLockIds, BlockIds, ItemIds, UseAreaIds, ItemOnMap, ItemOnInterface,
                       Animator, Animation, Before, After))

struct State : IMgStageState {
    List<bool> IsEventDone;
    Position CharacterPosition;
    List<Position> EnemiesPosition;
    List<bool> IsEnemyActive, IsItemGetted;
};
BOOST_DESCRIBE_STRUCT(State, (), (IsEventDone, CharacterPosition, EnemiesPosition, IsEnemyActive, IsItemGetted))

// A light on the run. It sees three steps far, and goes as far in a turn; then everybody whom it has woken comes
// closer by two. Where that would end badly is seen before.
class MgPursuitStage final : public TargetStage<State> {
    BOOST_DESCRIBE_CLASS(MgPursuitStage, (TargetStage<State>), (), (),
                         (_board, _calculator, _mapController, _enemies, _character, _flame, _smoke, _events,
                          _enemyTurnCanvas, _winPosition, _isWinPositionLit, _defaultPosition, _timeOfMoveOneCell,
                          _timeOfEnemyMoveOneCell, _clickAudio, _failAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.CharacterPosition == _winPosition; }
    bool IsLost() override { return _isCaught; }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& cells, float seconds) override;
    Routine GoTo(int cell) override;
    void Complete() override;
    void OnDisabled() override;

private:
    struct Turn {  // what comes of going somewhere
        List<Way> EnemiesWays;
        bool IsCaught = false;
    };

    Turn Foresee(Position onto, const State& state) const;
    bool IsOnTheWay(const Way& way) const;  // somebody is
    Map MapOfEnemies(const State& state) const;
    void UseItems(State& state) const;
    void WakeEnemies(State& state) const;
    Vec2 PlaceOf(Position cell) const { return _board->TileAt(cell).Object().Position(); }

    void SetTiles(Position from, float time);
    void ShowEvents(float time);
    void ShowUses();
    float PlayUse(const MgEvent& event) const;
    void ScrollTo(Position cell, float time) const;
    void ShowEnemies(float time);
    void ShowFlame(bool isLit, float time);
    Routine Walk(Position target);
    Routine LookRound();
    Routine Hunt(const Turn& turn);
    Routine GoOut();
    void GatherEnemies();
    Routine Darken(Callback onComplete);

    Ref<MgPursuitBoard> _board;
    Ref<MgPursuitTilesCalculator> _calculator;  // made if the scene has none
    List<Ref<MgPursuitEnemy>> _enemies;
    Ref<MgPursuitMapController> _mapController;  // of a wide map
    Ref<CanvasGroup> _character;
    Ref<CanvasGroup> _flame, _smoke;    // on it, before and after it is caught
    Ref<CanvasGroup> _enemyTurnCanvas;  // seen while the enemies move
    List<MgEvent> _events;
    Position _winPosition, _defaultPosition;
    bool _isWinPositionLit = false;  // all is seen from there, and all come
    float _timeOfMoveOneCell = 0.4f, _timeOfEnemyMoveOneCell = 0.2f;
    Asset<AudioClip> _clickAudio, _failAudio;

    List<Subscription> _presses;
    bool _isCaught = false, _isReseting = false;
};

}  // namespace MG::Pursuit2
