#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

// A tray of plants. It is chosen by a press or as a flick begins.
class MgCastleSchemePiece final : public PointerEventsHandler, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgCastleSchemePiece, (PointerEventsHandler), (), (), (_add))

public:
    Event<MgCastleSchemePiece&> OnDragStart;

    void SetAddState(bool state);
    float AddWidth() const;  // a flick goes at least half as far

    Vec2 PressedAt() const { return _pressedAt; }

    void OnPointerDown(const PointerEvent& event) override { _pressedAt = event.position; }
    void OnPointerClick(const PointerEvent&) override { OnDragStart(*this); }
    void OnBeginDrag(const PointerEvent&) override { OnDragStart(*this); }

private:
    Ref<SceneObject> _add;  // the mark of the chosen one; may be missing

    Vec2 _pressedAt;  // a quick flick has gone half its way before it counts as one
};

// A bed. Trays slide from one to the next.
class MgCastleSchemeSlot final : public Component {
    BOOST_DESCRIBE_CLASS(MgCastleSchemeSlot, (Component), (), (), ())
};

struct PieceGroup {
    Ref<MgCastleSchemePiece> _piece;
    int _startSlotId = 0, _correctSlotId = 0;
};
BOOST_DESCRIBE_STRUCT(PieceGroup, (), (_piece, _startSlotId, _correctSlotId))

struct PieceInfo {
    int CurrentId = 0, CorrectSlotId = 0;
};
BOOST_DESCRIBE_STRUCT(PieceInfo, (), (CurrentId, CorrectSlotId))

struct MgCastleSchemeState : IMgStageState {
    List<PieceInfo> PieceInfos;
};
BOOST_DESCRIBE_STRUCT(MgCastleSchemeState, (), (PieceInfos))

// Trays stand on the plan of a garden. Flicked, one slides on over free beds until something stops it: another tray,
// the end of the beds, or whatever else has a collider and stands in its way.
class MgCastleSchemeStage final : public StageShell<MgCastleSchemeState> {
    BOOST_DESCRIBE_CLASS(MgCastleSchemeStage, (StageShell<MgCastleSchemeState>), (), (),
                         (_slotsGroup, _pieceGroups, _slots, _pieceMovementSpeed, _firstClick, _secondClick))

public:
    using State = MgCastleSchemeState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void PutBack() override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    Fading::Pieces FadingPieces() const override;
    float FadeTime() const override { return TWEEN_TIME; }
    bool LocksInput() const override { return false; }
    State GetSolvedState() const override;

private:
    static constexpr float TWEEN_TIME = 0.6f;

    void CheckStartDrag(MgCastleSchemePiece& piece);
    void EndDrag();
    int NextSlot(int slot, Vec2 way) const;  // -1: there is none
    bool IsWalled(const MgCastleSchemePiece& piece, int from, int to) const;
    Routine Slide(int piece, Vec2 way);

    Ref<SceneObject> _slotsGroup;  // what fades on a reset, with all trays; else the whole board
    List<PieceGroup> _pieceGroups;
    List<Ref<MgCastleSchemeSlot>> _slots;  // edge to edge
    float _pieceMovementSpeed = 700;
    Asset<AudioClip> _firstClick, _secondClick;

    Ref<MgCastleSchemePiece> _currentPiece;
    Vec2 _startPosition;  // of the pointer, when it was chosen
};
