#pragma once

#include "engine/base/list.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

// A peg in the wall.
class MgMilvertonsFearsPoint final : public Component {
    BOOST_DESCRIBE_CLASS(MgMilvertonsFearsPoint, (Component), (), (), (_isSelectable))

public:
    bool IsSelectable() const { return _isSelectable; }

private:
    bool _isSelectable = true;  // something can be hung there
};

class MgMilvertonsFearsPiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgMilvertonsFearsPiece, (SlotPiece), (), (),
                         (_addCorrectImage, _currentPoint, _correctPoint, _minPlaceDistance, _needResetOnOutDistance))

public:
    const MgMilvertonsFearsPoint* CurrentPoint() const { return _currentPoint.Get(); }
    const MgMilvertonsFearsPoint* CorrectPoint() const { return _correctPoint.Get(); }
    float MinPlaceDistance() const { return _minPlaceDistance; }
    bool BeginsAnewOnMiss() const { return _needResetOnOutDistance; }
    void SetCorrect(bool isCorrect);

private:
    Ref<SceneObject> _addCorrectImage;          // shown while it hangs right
    Ref<MgMilvertonsFearsPoint> _currentPoint;  // at first; there may be none
    Ref<MgMilvertonsFearsPoint> _correctPoint;  // none: it may hang anywhere
    float _minPlaceDistance = 0;                // nearer than that to a peg it has to be let go
    bool _needResetOnOutDistance = false;  // else it goes back to where it hung at first, not to where it was taken
};

struct MgMilvertonsFearsState : IMgStageState {
    List<int> PiecePointIndexes;  // -1: it hangs on none
};
BOOST_DESCRIBE_STRUCT(MgMilvertonsFearsState, (), (PiecePointIndexes))

// Masks hang on the wrong pegs. Each belongs where the wallpaper has kept its shape.
class MgMilvertonsFearsFirstStage final
    : public SlotStage<MgMilvertonsFearsState, MgMilvertonsFearsPiece, MgMilvertonsFearsPoint> {
    using Base = SlotStage<MgMilvertonsFearsState, MgMilvertonsFearsPiece, MgMilvertonsFearsPoint>;
    BOOST_DESCRIBE_CLASS(MgMilvertonsFearsFirstStage, (Base), (StageEndSequence), (),
                         (_dragPieceRoot, _setPieces, _setPoints, _beginDragSfx, _endDragSfx))

public:
    using State = MgMilvertonsFearsState;
    static constexpr float SNAP_DURATION = 0.25f;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    Routine Skip(bool) override { return FlyToSolved(SNAP_DURATION); }
    void StageEndSequence();  // for steps of the scene: it is won, however they hang

protected:
    State GetSolvedState() const override;

    const List<Ref<MgMilvertonsFearsPiece>>& Pieces() const override { return _setPieces; }
    const List<Ref<MgMilvertonsFearsPoint>>& Slots() const override { return _setPoints; }
    int SlotOf(int piece) const override { return _state.PiecePointIndexes[piece]; }
    void Put(int piece, int slot) override { _state.PiecePointIndexes[piece] = slot; }
    int FindSlot(int piece) override;
    int SlotOnMiss(int piece) const override;
    bool MayTake(int piece) const override { return !IsCorrect(piece); }
    bool MayDriveOut(int piece, int) const override { return !IsCorrect(piece); }
    Place PlaceIn(const MgMilvertonsFearsPiece& piece, int slot) const override;
    void Show(MgMilvertonsFearsPiece& piece, int slot) override;
    Routine Settle(MgMilvertonsFearsPiece& piece, int slot) override { return Fly(piece, slot, SNAP_DURATION); }
    void OnTaken(MgMilvertonsFearsPiece&) override;
    void OnDropped(MgMilvertonsFearsPiece&) override { PlayIfSet(_endDragSfx); }

private:
    bool IsCorrect(int piece) const;
    int FirstPointOf(const MgMilvertonsFearsPiece& piece) const { return IndexOf(_setPoints, piece.CurrentPoint()); }

    Ref<SceneObject> _dragPieceRoot;  // where a mask is while it is carried; may be missing
    List<Ref<MgMilvertonsFearsPiece>> _setPieces;
    List<Ref<MgMilvertonsFearsPoint>> _setPoints;
    Asset<AudioClip> _beginDragSfx, _endDragSfx;
};
