#pragma once

#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "kits/hold_stage.h"
#include "kits/places.h"
#include "kits/sounds.h"

struct MgVideoPiecePosition {
    int PieceX = 0, PieceY = 0;  // the column and the row
    friend bool operator==(const MgVideoPiecePosition&, const MgVideoPiecePosition&) = default;
};
BOOST_DESCRIBE_STRUCT(MgVideoPiecePosition, (), (PieceX, PieceY))

enum class MgVideoSelectionStates { None, Column, Row };

class MgVideoPiece final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgVideoPiece, (Component), (InitialPosition, CurrentPosition, CorrectPosition), (),
                         (_pieceImage))

public:
    MgVideoPiecePosition InitialPosition, CurrentPosition, CorrectPosition;

    Event<MgVideoPiece&> OnPress;
    void OnPointerDown(const PointerEvent&) override { OnPress(*this); }

    void SetCarried(bool isCarried);  // above the others, with all that is on it

private:
    Ref<SceneObject> _pieceImage;  // its looks: the whole piece is lifted with them
    std::optional<OnTop> _onTop;
};

class MgVideoStage;

// The grid: whoever drags a piece aside takes its whole column along, who drags it up or down the row. The others make
// way.
class MgVideoPieceManager final : public Component {
    BOOST_DESCRIBE_CLASS(MgVideoPieceManager, (Component), (VideoPieces), (),
                         (_mgVideoStage, _setPiecePrefab, _spawnTransform, _colomnCount, _rowCount, _sizeXScaler,
                          _sizeYScaler, _startColumns, _startRows, _minMoveDelta, _rowSelection, _columnSelection,
                          _pieceMovementSpeed, _rowPoints, _columnPoints, _selectSound, _deselectSound, _swapSounds))

public:
    List<Ref<MgVideoPiece>> VideoPieces;  // none: the manager makes them

    void Init();
    const Asset<AudioClip>& SelectSound() const { return _selectSound; }
    const Asset<AudioClip>& DeselectSound() const { return _deselectSound; }

    MgVideoPiecePosition Size() const;  // so many columns and rows
    void ShowPieces();                  // at once, where they are now
    Tween SendPiece(const MgVideoPiece& piece, MgVideoPiecePosition to, float seconds) const;

    void Drag(MgVideoPiece& pivot, Vec2 press, Vec2 pointer);
    void SnapSelected();  // the carried line is let go
    void EndSnap();

private:
    void SpawnPieces();
    void OnPress(MgVideoPiece& piece);
    Vec2 GetPoint(MgVideoPiecePosition place) const { return {_columns[place.PieceX], _rows[place.PieceY]}; }
    Vec3 SeenFromParent(const MgVideoPiece& piece, Vec2 point) const;
    void Put(const MgVideoPiece& piece, Vec2 point) const;
    void SetMovePieces(MgVideoPiece& pivot, Vec2 press, Vec2 pointer);
    void MoveLine(int place);

    Ref<MgVideoStage> _mgVideoStage;

    // Of the pieces that are made here, row by row. A picture on the pattern is divided among them.
    Ref<MgVideoPiece> _setPiecePrefab;
    Ref<SceneObject> _spawnTransform;  // where the first one is
    int _colomnCount = 0, _rowCount = 0;
    float _sizeXScaler = 0, _sizeYScaler = 0;  // from one to the next
    List<int> _startColumns, _startRows;       // where each column and each row is at first, if they are mixed up

    float _minMoveDelta = 14;  // so far the hand goes before it is clear which of the two it means
    Ref<SceneObject> _rowSelection, _columnSelection;  // patterns of what is shown on a carried line
    float _pieceMovementSpeed = 0.5f;                  // the seconds in which one that is passed makes way
    List<Vec3> _rowPoints, _columnPoints;              // in the world; only their y, or their x, counts
    Asset<AudioClip> _selectSound, _deselectSound;
    List<Asset<AudioClip>> _swapSounds;

    List<float> _rows, _columns;  // the same, and those of the pieces that are made here, seen from here
    MgVideoSelectionStates _selectionState = MgVideoSelectionStates::None;
    List<Ref<MgVideoPiece>> _setPieces;  // which are carried
    Ref<SceneObject> _setSelection;
    Tween _step;  // of who makes way
    SoundRound _swaps;
};

struct MgVideoState : IMgStageState {
    List<MgVideoPiecePosition> Pieces;
    List<int> Columns, Rows;  // from older saves: where each is
};
BOOST_DESCRIBE_STRUCT(MgVideoState, (), (Pieces, Columns, Rows))

// A picture whose columns and rows are mixed up.
class MgVideoStage final : public HoldStage<MgVideoState> {
    BOOST_DESCRIBE_CLASS(MgVideoStage, (HoldStage<MgVideoState>), (), (), (_videoPieceManager))

public:
    using State = MgVideoState;

    void Init() override { _videoPieceManager->Init(); }
    State GetDefaultState() override { return StateOf(&MgVideoPiece::InitialPosition); }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.Pieces == GetSolvedState().Pieces; }
    Routine Skip(bool /*isChained*/) override { return ShowSolved(true, 0.5f); }

    void Press(const MgVideoPiece& piece);

protected:
    State GetSolvedState() const override { return StateOf(&MgVideoPiece::CorrectPosition); }
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state); }
    void Follow(int piece, Vec2 pointer) override;
    Routine LetGo(int piece) override;

private:
    const List<Ref<MgVideoPiece>>& Pieces() const { return _videoPieceManager->VideoPieces; }
    State StateOf(MgVideoPiecePosition MgVideoPiece::*place) const;
    List<MgVideoPiecePosition> PlacesIn(const State& state) const;
    Routine Travel(State state);
    void SaveState();

    Ref<MgVideoPieceManager> _videoPieceManager;

    Vec2 _setPosition;  // where it was pressed
};
