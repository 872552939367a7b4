#pragma once

#include "engine/base/list.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "scenes/actions/action_step.h"

class Text;

namespace MG::Messagedecoding {

class DragObjectMessagedecoding final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectMessagedecoding, (SlotPiece), (), (),
                         (ViewSlotNumber, _startDragSound, _endDragSound))

public:
    int Group() const { return ViewSlotNumber; }
    void PlayStart() const { PlayIfSet(_startDragSound); }
    void PlayEnd() const { PlayIfSet(_endDragSound); }

private:
    int ViewSlotNumber = -1;
    Asset<AudioClip> _startDragSound, _endDragSound;
};

// Whose slots these are; in which of them a piece lies is all the same.
struct ViewSlot {
    List<Ref<DropZoneBase>> DropZones;
    Ref<SceneObject> CompleteMark;
};
BOOST_DESCRIBE_STRUCT(ViewSlot, (), (DropZones, CompleteMark))

struct State : IMgStageState {
    List<int> MessagedecodingState;  // the slot of each piece, or -1
    float Timer = 0;                 // seconds that are left
};
BOOST_DESCRIBE_STRUCT(State, (), (MessagedecodingState, Timer))

enum class StartPositionModeEnum { withNullPositions, withoutNullPositions };  // pieces may lie outside, or must not
BOOST_DESCRIBE_ENUM(StartPositionModeEnum, withNullPositions, withoutNullPositions)

// Pieces are sorted into groups before time runs out.
class MmgMessagedecodingStage final : public SlotStage<State, DragObjectMessagedecoding, DropZoneBase> {
    using Base = SlotStage<State, DragObjectMessagedecoding, DropZoneBase>;
    BOOST_DESCRIBE_CLASS(MmgMessagedecodingStage, (Base), (), (),
                         (_dragObjectMessagedecodings, _dropZoneMessagedecodings, _viewSlots, _startPositionMode,
                          _isTimerAvailable, _timerText, _timerStartValue, startState, winState, _onLoseActionSteps))

public:
    State GetDefaultState() override { return {{}, startState, _timerStartValue}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool IsLost() override { return _isTimerAvailable && _state.Timer <= 0; }
    bool CheckWin() override;
    Routine Skip(bool) override { return FlyToSolved(FLIGHT_TIME); }

protected:
    Routine Run() override;
    State GetSolvedState() const override { return {{}, winState, _state.Timer}; }
    const List<Ref<DragObjectMessagedecoding>>& Pieces() const override { return _dragObjectMessagedecodings; }
    const List<Ref<DropZoneBase>>& Slots() const override { return _dropZoneMessagedecodings; }
    int SlotOf(int piece) const override { return _state.MessagedecodingState[piece]; }
    void Put(int piece, int slot) override { _state.MessagedecodingState[piece] = slot; }
    int SlotOnMiss(int piece) const override;
    void OnTaken(DragObjectMessagedecoding& piece) override { piece.PlayStart(); }
    void OnDropped(DragObjectMessagedecoding& piece) override { piece.PlayEnd(); }
    void Show(DragObjectMessagedecoding& piece, int slot) override;
    Routine Settle(DragObjectMessagedecoding& piece, int slot) override;

private:
    static constexpr float FLIGHT_TIME = 0.3f;

    bool IsViewSlotCorrect(int group) const;
    void UpdateViewSlots() const;
    void UpdateTimerText() const;

    List<Ref<DragObjectMessagedecoding>> _dragObjectMessagedecodings;
    List<Ref<DropZoneBase>> _dropZoneMessagedecodings;
    List<ViewSlot> _viewSlots;
    StartPositionModeEnum _startPositionMode = StartPositionModeEnum::withNullPositions;
    bool _isTimerAvailable = false;
    Ref<Text> _timerText;
    float _timerStartValue = 600;
    List<int> startState{-1, -1, -1}, winState{0, 1, 2};
    StepList _onLoseActionSteps;
};

}  // namespace MG::Messagedecoding
