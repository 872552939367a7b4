#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/slot_piece.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"

// One cell of the board.
class MgGastrapTile final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MgGastrapTile, (DropZoneBase), (), (), (X, Y, _covered))

public:
    void Show(bool isCovered, float seconds) const;

    int X = 0, Y = 0;  // column and row, counted from the upper left

private:
    Ref<Image> _covered;  // what is left of it
};

class MgGastrapBoard final : public Component {
    BOOST_DESCRIBE_CLASS(MgGastrapBoard, (Component), (), (), (_rowsCount, _columnsCount, _tiles, _tileShift))

public:
    int RowsCount() const { return _rowsCount; }
    int ColumnsCount() const { return _columnsCount; }
    const List<Ref<MgGastrapTile>>& Tiles() const { return _tiles; }
    Vec2 TileShift() const { return _tileShift; }

private:
    int _rowsCount = 0, _columnsCount = 0;
    List<Ref<MgGastrapTile>> _tiles;
    Vec2 _tileShift{80, 80};  // from one cell to the next; the board's own place is its upper left corner
};

// A shape that covers whatever lies under it.
class MgGastrapDragObject final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgGastrapDragObject, (SlotPiece), (), (),
                         (_pivot, _rowsCount, _columnsCount, _destroyingTiles))

public:
    Vec2 Pivot() const { return _pivot->Position(); }  // the middle of its upper left cell
    int RowsCount() const { return _rowsCount; }
    int ColumnsCount() const { return _columnsCount; }
    bool Covers(int column, int row) const { return _destroyingTiles[column + row * _columnsCount]; }

private:
    Ref<SceneObject> _pivot;
    int _rowsCount = 1, _columnsCount = 1;
    List<bool> _destroyingTiles;  // row by row
};

struct MgGastrapState : IMgStageState {
    List<List<bool>> Map;  // by column and row: what is still to be covered
};
BOOST_DESCRIBE_STRUCT(MgGastrapState, (), (Map))

// A few shapes, which come back each time, have to cover a board without ever lying on what is covered.
class MgGastrapStage final : public StageShell<MgGastrapState>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgGastrapStage, (StageShell<MgGastrapState>), (), (),
                         (_board, _dragables, _dragableReturnTime, _failSteps, _startDragDotAudio, _coverAudio,
                          _missAudio, _availableTileMissCoefficient))

public:
    using State = MgGastrapState;

    void Init() override;
    State GetDefaultState() override;
    bool IsLost() override { return !CheckWin() && CheckFail(); }
    void UpdateState(const State& state) override;
    void PutBack() override;
    bool CheckWin() override;

    void Take(SlotPiece& piece) override;
    void Drop(SlotPiece& piece) override;

protected:
    float FadeTime() const override { return DURATION; }
    State GetSolvedState() const override;

private:
    static constexpr float DURATION = 0.3f;
    struct Cell {
        int column, row;
    };

    bool IsOnBoard(const MgGastrapDragObject& piece, Cell cell) const;
    bool IsZoneAvailableToDrop(const MgGastrapDragObject& piece, Cell cell) const;
    std::optional<Cell> CellUnder(const MgGastrapDragObject& piece) const;
    void DeleteTiles(const MgGastrapDragObject& piece, Cell cell);
    bool CheckFail() const;
    Routine Refuse(MgGastrapDragObject& piece);  // it blushes before it goes home
    Routine MoveDraggableToStart(MgGastrapDragObject& piece, bool hasCovered);

    Ref<MgGastrapBoard> _board;
    List<Ref<MgGastrapDragObject>> _dragables;
    float _dragableReturnTime = 0.75f;
    StepList _failSteps;
    Asset<AudioClip> _startDragDotAudio, _coverAudio, _missAudio;
    float _availableTileMissCoefficient = 0.2f;  // so far from the middle of a cell it still counts, in cells
};
