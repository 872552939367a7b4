#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/pattern_table.h"
#include "kits/target_stage.h"

enum class TileValue { Empty, Enemy, Main, Blocked };
BOOST_DESCRIBE_ENUM(TileValue, Empty, Enemy, Main, Blocked)

// A cell that can be jumped to. It can be seen and pressed only then.
class MmgGamblingTile final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MmgGamblingTile, (Component), (X, Y, Value), (), (_onActiveCanvasGroup))

public:
    Event<MmgGamblingTile&> OnClick;

    int X = 0, Y = 0;  // column and row, and what stands there at first, where it lies in the scene
    TileValue Value = TileValue::Empty;

    void SetActive(bool isActive, float time);
    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }

private:
    Ref<CanvasGroup> _onActiveCanvasGroup;
};

class MmgGamblingEnemy final : public Component {
    BOOST_DESCRIBE_CLASS(MmgGamblingEnemy, (Component), (), (), ())

public:
    void SetVisible(bool isVisible, float time);
};

// Lays out the board as it is drawn in the scene: "." free, "#" blocked, "o" an enemy, "C" the player's piece.
// Cells whose sign has a pattern look like that, the others like the common one.
class MmgGamblingBoard final : public PatternTable {
    BOOST_DESCRIBE_CLASS(MmgGamblingBoard, (PatternTable), (), (),
                         (_tiles, _enemies, _main, _cell, _blockedCell, _enemy, _mainPiece))

public:
    void Generate();

    TileValue ValueAt(Cell cell) const;

    const List<Ref<MmgGamblingTile>>& Tiles() const { return _all; }  // by the cell's index
    const List<Ref<MmgGamblingEnemy>>& Enemies() const { return _enemies; }
    SceneObject& Main() const { return *_main; }

protected:
    void Draw() override;
    char SignOf(const SceneObject& tile) const override;

private:
    List<List<Ref<MmgGamblingTile>>> _tiles;  // those that lie in the scene, in place of a layout
    List<Ref<MmgGamblingEnemy>> _enemies;     // likewise; those that are missing are copies
    Ref<SceneObject> _main;
    Ref<SceneObject> _cell, _blockedCell, _enemy, _mainPiece;

    List<Ref<MmgGamblingTile>> _all;
};

struct MmgGamblingState : IMgStageState {
    List<List<int>> Map;            // the TileValue of each cell, column by column
    std::array<int, 2> Position{};  // column and row of the player's piece
};
BOOST_DESCRIBE_STRUCT(MmgGamblingState, (), (Map, Position))

// A piece leaps over its neighbours, in all eight ways, and each one leapt over is out. None may be left.
class MmgGamblingStage final : public TargetStage<MmgGamblingState> {
    BOOST_DESCRIBE_CLASS(MmgGamblingStage, (TargetStage<MmgGamblingState>), (), (),
                         (_jumpTime, _leap, _board, _clickAudio, _failAudio))

public:
    using State = MmgGamblingState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& places, float seconds) override;
    Routine GoTo(int place) override;
    void Lose() override;

private:
    void OnClickTile(MmgGamblingTile& tile);
    Cell Position() const { return {_state.Position[0], _state.Position[1]}; }
    TileValue At(Cell cell) const { return static_cast<TileValue>(_state.Map[cell.column][cell.row]); }
    void Set(Cell cell, TileValue value) { _state.Map[cell.column][cell.row] = static_cast<int>(value); }
    Ref<MmgGamblingEnemy> EnemyAt(Cell cell) const;

    float _jumpTime = 0.4f;
    float _leap = 0;  // how high it leaps; 0: it slides
    Ref<MmgGamblingBoard> _board;
    Asset<AudioClip> _clickAudio, _failAudio;

    List<Cell> _enemyCells;  // where each enemy stands; those that are out are on none
};
