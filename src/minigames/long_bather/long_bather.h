#pragma once

#include "engine/base/list.h"
#include "engine/ui/raw_image.h"
#include "kits/hold_stage.h"
#include "kits/places.h"
#include "kits/sounds.h"

class MgVideoPiece final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgVideoPiece, (Component), (), (), ())

public:
    Event<MgVideoPiece&> OnPress;
    void OnPointerDown(const PointerEvent&) override { OnPress(*this); }
};

struct MgVideoState : IMgStageState {
    List<int> Columns, Rows;  // the place of each
};
BOOST_DESCRIBE_STRUCT(MgVideoState, (), (Columns, Rows))

// A picture whose columns and rows are mixed up. Who drags a piece aside takes its whole column along, who drags it up
// or down the row; the others make way.
class MgVideoStage final : public HoldStage<MgVideoState> {
    BOOST_DESCRIBE_CLASS(MgVideoStage, (HoldStage<MgVideoState>), (), (),
                         (_setPiecePrefab, _pieceSize, _startColumns, _startRows, _columnSelection, _rowSelection,
                          _minMoveDelta, _pieceMovementSpeed, _selectSound, _deselectSound, _swapSounds))

public:
    using State = MgVideoState;

    void Init() override;
    State GetDefaultState() override { return {.Columns = _startColumns, .Rows = _startRows}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override;
    void Follow(int piece, Vec2 pointer) override;
    Routine LetGo(int piece) override;

private:
    enum class Carried { None, Column, Row };

    void OnPress(MgVideoPiece& piece);
    Vec2 PlaceOf(int piece, const State& state) const;
    Routine Travel(State state);
    void Begin(int piece, Vec2 way);
    void Move(int piece, int place);

    Ref<MgVideoPiece> _setPiecePrefab;
    Vec2 _pieceSize;
    List<int> _startColumns, _startRows;
    Ref<SceneObject> _columnSelection, _rowSelection;
    float _minMoveDelta = 14;          // so far the hand goes before it is clear which of the two it means
    float _pieceMovementSpeed = 0.5f;  // the seconds in which one that is passed makes way
    Asset<AudioClip> _selectSound, _deselectSound;
    List<Asset<AudioClip>> _swapSounds;

    List<Ref<MgVideoPiece>> _pieces;  // row by row
    Vec2 _setPosition;                // where it was pressed
    Carried _carried = Carried::None;
    SoundRound _swaps;
};
