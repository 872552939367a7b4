#pragma once

#include "engine/base/list.h"
#include "kits/drawn_board.h"
#include "kits/open_place.h"
#include "kits/target_stage.h"
#include "minigames/moths/hunt.h"

class AudioClip;

namespace MG::Pursuit2 {

// A flagstone. It is dark unless it is seen.
class MgPursuitTile : public OpenPlace {
    BOOST_DESCRIBE_CLASS(MgPursuitTile, (OpenPlace), (), (), (_darkTile, _danger))

public:
    bool IsVisible = false;

    void SetVisible(bool isVisible, float time);
    void SetDangerous(bool isDangerous, float time);  // whoever goes there is caught
    SceneObject& Darkness() const;

private:
    Ref<CanvasGroup> _darkTile, _danger;
};

// "#" wall, "o" water, "m" a moth asleep; anything else is free.
class MgPursuitBoard final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgPursuitBoard, (DrawnBoard), (), (), (_darkness))

public:
    void SpawnBoard();
    Map CustomCellDrawing() const;
    std::vector<Position> All(char sign) const;  // row by row
    const List<Ref<MgPursuitTile>>& Tiles() const { return _tiles; }
    Position CellAt(int index) const { return {Size().CellAt(index).column, Size().CellAt(index).row}; }
    int IndexOf(Position cell) const { return Size().IndexOf({cell.X, cell.Y}); }
    MgPursuitTile& TileAt(Position cell) const { return *_tiles[IndexOf(cell)]; }

private:
    Ref<SceneObject> _darkness;  // covers what lies on the floor

    List<Ref<MgPursuitTile>> _tiles;
};

// It sleeps until the light falls on it, and then flies after it.
class MgPursuitEnemy final : public Component {
    BOOST_DESCRIBE_CLASS(MgPursuitEnemy, (Component), (), (), (_asleep, _awake))

public:
    void Show(Vec2 place, bool isSeen, bool isAwake, float time);
    Routine Move(std::vector<Vec2> places, bool endsInWater, float time);

private:
    Ref<CanvasGroup> _asleep, _awake;
};

// Something is found, and used elsewhere. Until then some cells are closed to everybody.
struct MgEvent {
    List<Position> ThreeCellsLockIds, BlockIds;  // not to be pressed; walls to the enemies
    List<Position> ItemIds, UseAreaIds;
    Ref<CanvasGroup> ItemOnMap, ItemOnInterface;  // lying there, carried
    Ref<CanvasGroup> Before, After;               // how the place looks where it is used
};
BOOST_DESCRIBE_STRUCT(MgEvent, (),
                      (ThreeCellsLockIds, BlockIds, ItemIds, UseAreaIds, ItemOnMap, ItemOnInterface, Before, After))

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
                         (_board, _enemies, _character, _flame, _smoke, _events, _winPosition, _defaultPosition,
                          _timeOfMoveOneCell, _timeOfEnemyMoveOneCell, _clickAudio, _failAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.CharacterPosition == _winPosition; }
    bool IsLost() override { return _isCaught; }

protected:
    State GetSolvedState() const override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& cells, float seconds) override;
    Routine GoTo(int cell) override;
    void Complete() override;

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
    void ShowEnemies(float time);
    void ShowFlame(bool isLit, float time);
    Routine Walk(Position target);
    Routine LookRound();
    Routine Hunt(const Turn& turn);
    Routine GoOut();

    Ref<MgPursuitBoard> _board;
    List<Ref<MgPursuitEnemy>> _enemies;
    Ref<SceneObject> _character;
    Ref<CanvasGroup> _flame, _smoke;
    List<MgEvent> _events;
    Position _winPosition, _defaultPosition;
    float _timeOfMoveOneCell = 0.4f, _timeOfEnemyMoveOneCell = 0.2f;
    Asset<AudioClip> _clickAudio, _failAudio;

    List<Subscription> _presses;
    MgPursuitTilesCalculator _calculator;
    bool _isCaught = false;
};

}  // namespace MG::Pursuit2
