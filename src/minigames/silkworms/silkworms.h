#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/slot_piece.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

#include <cmath>

// One cell of the board.
class MgGastrapTile final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MgGastrapTile, (DropZoneBase), (), (), (X, Y, _covered))

public:
    void Show(const std::optional<Color>& color, bool isCovered, float seconds);
    void Stretch(float size);  // towards what hangs over it; 1: nothing does

    int X = 0, Y = 0;  // column and row, counted from the upper left

private:
    Ref<Tintable> _covered;  // what is left of it; may be missing
    std::optional<Color> _ownColor;
    float _stretched = 1;
};

// Marks a place on the board that has no cell.
class MgGastrapEmptyTile final : public Component {
    BOOST_DESCRIBE_CLASS(MgGastrapEmptyTile, (Component), (), (), ())
};

class MgGastrapBoard final : public Component {
    BOOST_DESCRIBE_CLASS(MgGastrapBoard, (Component), (), (),
                         (_rowsCount, _columnsCount, _tiles, _offset, CustomCellDrawing))

public:
    int RowsCount() const { return _rowsCount; }
    int ColumnsCount() const { return _columnsCount; }
    const List<Ref<MgGastrapTile>>& Tiles() const { return _tiles; }
    Vec2 TileShift() const;  // from one cell to the next; the board's own place is its upper left corner

private:
    int _rowsCount = 0, _columnsCount = 0;
    List<Ref<MgGastrapTile>> _tiles;
    Vec2 _offset;                        // between two tiles
    List<List<bool>> CustomCellDrawing;  // for whoever lays out the board
};

// A shape that covers whatever lies under it.
class MgGastrapDragObject final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgGastrapDragObject, (SlotPiece), (), (),
                         (_pivot, _shadow, _grip, _shade, _rowsCount, _columnsCount, _destroyingTiles))

public:
    Vec2 Pivot() const { return _pivot->Position(); }  // the middle of its upper left cell
    int RowsCount() const { return _rowsCount; }
    int ColumnsCount() const { return _columnsCount; }
    bool Covers(int column, int row) const { return _destroyingTiles[column + row * _columnsCount]; }
    bool CoversAt(int column, int row) const {  // of any tile, seen from its upper left one
        return column >= 0 && row >= 0 && column < _columnsCount && row < _rowsCount && Covers(column, row);
    }

    void ShowShadow(bool isResting) const { ShowIfSet(_shadow, {}, isResting); }
    bool HasGrip() const { return _grip.Get() != nullptr; }
    Vec2 FromPointer() const;  // to its own place, while it is carried
    const Ref<Tintable>& Shade() const { return _shade; }

private:
    Ref<SceneObject> _pivot;
    Ref<SceneObject> _shadow;  // below it while it rests; may be missing
    Ref<SceneObject> _grip;    // comes to lie under a finger, while a mouse holds the piece where it has taken it;
                               // without it the piece hangs to the upper left of either
    Ref<Tintable> _shade;      // on the board, where it would come to lie; may be missing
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
                          _missAudio, _dragableDefaultColor, _dragableCorrectColor, _dragableWrongColor,
                          _tileActiveColor, _tileInactiveColor, _availableTileMissCoefficient, _stretching, _isEaten,
                          _isLog))

public:
    using State = MgGastrapState;

    void Init() override;
    State GetDefaultState() override;
    bool IsLost() override { return !CheckWin() && CheckFail(); }
    void FailAgain() override { Play(Lose()); }
    void UpdateState(const State& state) override;
    void PutBack() override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

    void Take(SlotPiece& piece) override;
    void Drop(SlotPiece& piece) override;
    void SkipFarewell() override { CanvasGroup::Of(Object()).SetAlpha(0); }

protected:
    bool ShowsItsLoss() const override { return true; }
    Routine Farewell() override;
    float FadeTime() const override { return DURATION; }
    void OnUpdate() override;
    State GetSolvedState() const override;

private:
    static constexpr float DURATION = 0.3f;
    struct Cell {
        int column, row;
    };

    bool IsOnBoard(const MgGastrapDragObject& piece, Cell cell) const;
    bool IsZoneAvailableToDrop(const MgGastrapDragObject& piece, Cell cell) const;
    Vec2 CellsTo(const MgGastrapDragObject& piece) const;  // from the middle of the first cell; rows go down
    // Of the cell that it is in; whatever comes before the first one is far from that.
    static float BesideMiddle(float cells) { return cells - std::trunc(cells + 0.5f); }
    bool IsMissTile(float cells) const { return std::abs(BesideMiddle(cells)) > _availableTileMissCoefficient; }
    std::optional<Cell> CellUnder(const MgGastrapDragObject& piece) const;
    void ShowTiles(float seconds) const;
    void ShowAim(const MgGastrapDragObject* carried) const;
    void DeleteTiles(const MgGastrapDragObject& piece, Cell cell);
    bool CheckFail() const;
    void BlinkWithColor(MgGastrapDragObject& piece, const Color& color);
    Vec2 PlaceOver(Cell cell, const MgGastrapDragObject& piece) const;
    Routine BeEaten(MgGastrapDragObject& piece, Cell cell);
    Routine MoveDraggableToStart(MgGastrapDragObject& piece);
    static void Rest(MgGastrapDragObject& piece);
    Routine Lose();

    Ref<MgGastrapBoard> _board;
    List<Ref<MgGastrapDragObject>> _dragables;
    float _dragableReturnTime = 0.75f;
    StepList _failSteps;
    Asset<AudioClip> _startDragDotAudio, _coverAudio, _missAudio;
    Color _dragableDefaultColor{0.1176f, 0.0392f, 0.2156f, 1};
    Color _dragableCorrectColor{0, 1, 0, 0.5f}, _dragableWrongColor{1, 0, 0, 0.5f};  // after a drop
    std::optional<Color> _tileActiveColor, _tileInactiveColor;                       // else the tile's own, which fades
    float _availableTileMissCoefficient = 0.2f;  // so far from the middle of a cell it still counts, in cells
    float _stretching = 1;                       // of the tiles that a carried piece would cover
    bool _isEaten = false;                       // what covers is used up there, and grows at its place again
    bool _isLog = false;                         // how a carried piece lies over the cells
};
