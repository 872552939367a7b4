#pragma once

#include "engine/base/list.h"
#include "kits/cut_to_length.h"
#include "kits/slot_stage.h"

class DropZoneRoad2 final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneRoad2, (DropZoneBase), (), (), ())
};

class DragObjectRoad2 final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectRoad2, (SlotPiece), (), (), (_startDragSound, _endDragSound, _frame))

public:
    void PlayStart() const;
    void PlayEnd() const;
    void SetFixed(bool isFixed);

private:
    Asset<AudioClip> _startDragSound, _endDragSound;
    Ref<SceneObject> _frame;  // shown until it lies right
};

struct MmgRoad2State : IMgStageState {
    List<int> Road2State;  // the piece on each zone, or -1
};
BOOST_DESCRIBE_STRUCT(MmgRoad2State, (), (Road2State))

// Pieces of a road are laid out on a board. Those that wait come into the tray one after another as it is
// emptied. A piece that lies right stays there.
class MmgRoad2Stage final : public SlotStage<MmgRoad2State, DragObjectRoad2, DropZoneRoad2> {
    using Base = SlotStage<MmgRoad2State, DragObjectRoad2, DropZoneRoad2>;
    BOOST_DESCRIBE_CLASS(MmgRoad2Stage, (Base), (), (),
                         (dragObjectRoad2s, dropZoneRoad2s, panelPositions, startState, winState))

public:
    using State = MmgRoad2State;

    void Init() override {
        Base::Init();
        CutToLengthOf(startState, winState);
    }
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.Road2State == winState; }

protected:
    State GetSolvedState() const override { return {{}, winState}; }
    const List<Ref<DragObjectRoad2>>& Pieces() const override { return dragObjectRoad2s; }
    const List<Ref<DropZoneRoad2>>& Slots() const override { return dropZoneRoad2s; }
    int SlotOf(int piece) const override { return IndexOf(_state.Road2State, piece); }
    void Put(int piece, int slot) override { PutPiece(_state.Road2State, piece, slot); }
    bool MayDriveOut(int piece, int slot) const override { return winState[slot] != piece; }
    bool MayTake(int piece) const override { return SlotOf(piece) == -1 || winState[SlotOf(piece)] != piece; }
    void HasMoved() override { DealIntoTray(_state); }
    void Show(DragObjectRoad2& piece, int slot) override;
    void OnTaken(DragObjectRoad2& piece) override { piece.PlayStart(); }
    void OnDropped(DragObjectRoad2& piece) override { piece.PlayEnd(); }

private:
    void DealIntoTray(State& state) const;

    List<Ref<DragObjectRoad2>> dragObjectRoad2s;
    List<Ref<DropZoneRoad2>> dropZoneRoad2s, panelPositions;
    List<int> startState{-1, -1, -1}, winState{0, 1, 2};
};
