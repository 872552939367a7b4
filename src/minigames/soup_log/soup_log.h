#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"
#include "kits/sounds.h"

namespace MG::Pendryarchive {

class MmgPendryarchivePiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgPendryarchivePiece, (SlotPiece), (), (), ())

public:
    void SetRaycast(bool takesHits);
};

struct PiecesState : IMgStageState {
    List<int> Pieces;  // 1: it is placed
};
BOOST_DESCRIBE_STRUCT(PiecesState, (), (Pieces))

// Scraps of paper snap to their places when they are let go near them.
class MmgPendryarchiveStage final : public OwnPlaceStage<PiecesState, MmgPendryarchivePiece> {
    using Base = OwnPlaceStage<PiecesState, MmgPendryarchivePiece>;
    BOOST_DESCRIBE_CLASS(MmgPendryarchiveStage, (Base), (), (),
                         (_pieces, _winParent, _winCoordinates, _pieceDropDistance, _dragLayer, _startDragAudio,
                          _correctDropAudio, _wrongDropAudio))

public:
    using State = PiecesState;
    static constexpr float SKIP_DURATION = 1, FLY_BACK_DURATION = 0.1f;

    void Init() override;
    State GetDefaultState() override { return {.Pieces = std::vector<int>(_pieces.size())}; }
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }  // nothing fades
    Routine Skip(bool) override;

protected:
    const List<Ref<MmgPendryarchivePiece>>& Pieces() const override { return _pieces; }
    const List<Ref<DropZoneBase>>& Slots() const override { return _noSlots; }
    bool IsPlaced(int piece) const override { return _state.Pieces[piece] == 1; }
    void SetPlaced(int piece, bool isPlaced) override { _state.Pieces[piece] = isPlaced; }
    int FindSlot(int piece) override;
    void OnTaken(MmgPendryarchivePiece&) override { PlayIfSet(_startDragAudio); }
    float FlightTime() const override { return FLY_BACK_DURATION; }
    void Show(MmgPendryarchivePiece& piece, int slot) override;
    Routine Settle(MmgPendryarchivePiece& piece, int slot) override;

private:
    List<Ref<MmgPendryarchivePiece>> _pieces;
    Ref<SceneObject> _winParent;
    List<Vec2> _winCoordinates;  // the place of each, seen from there
    float _pieceDropDistance = 80;
    Ref<SceneObject> _dragLayer;  // of all pieces; may be missing
    Asset<AudioClip> _startDragAudio, _correctDropAudio, _wrongDropAudio;

    List<Ref<DropZoneBase>> _noSlots;  // places are coordinates here
};

struct ClickState : IMgStageState {
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(ClickState, (), (IsWon))

// A note that only wants to be read: a press on it calls OnNoteClick.
class MmgPendryarchiveOptionalClickStage final : public AMgStageController<ClickState> {
    BOOST_DESCRIBE_CLASS(MmgPendryarchiveOptionalClickStage, (AMgStageController<ClickState>), (OnNoteClick), (),
                         (_skipWaitTime))

public:
    void Init() override {}
    ClickState GetDefaultState() override { return {}; }
    void UpdateState(const ClickState&) override {}
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    bool CheckWin() override { return _state.IsWon; }
    Routine Skip(bool) override;

    void OnNoteClick();

private:
    float _skipWaitTime = 1;
};

}  // namespace MG::Pendryarchive
