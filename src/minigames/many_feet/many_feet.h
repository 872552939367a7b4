#pragma once

#include "engine/base/list.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "kits/strand.h"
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

class DropZoneMessagedecoding final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneMessagedecoding, (DropZoneBase), (), (), (PreviewObject))

public:
    void Init() { _home = PreviewObject ? PreviewObject->Parent() : nullptr; }
    void ShowPreview(bool isTaken, SceneObject* place) const;  // at its own place if none is named

private:
    Ref<SceneObject> PreviewObject;  // is seen with the group of the piece that lies here; may be missing

    Ref<SceneObject> _home;
};

// Whose slots these are; in which of them a piece lies is all the same.
struct ViewSlot {
    List<Ref<DropZoneMessagedecoding>> DropZones;
    Ref<SceneObject> CompleteMark;
    Ref<SceneObject> PreviewPositionObject;  // of the slots that hold its pieces; may be missing
};
BOOST_DESCRIBE_STRUCT(ViewSlot, (), (DropZones, CompleteMark, PreviewPositionObject))

struct State : IMgStageState {
    List<int> MessagedecodingState;  // the slot of each piece, or -1
    float Timer = 0;                 // seconds that are left
    bool IsBeginWithScrollTimerAnimationPlayed = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (MessagedecodingState, Timer, IsBeginWithScrollTimerAnimationPlayed))

enum class StartPositionModeEnum { withNullPositions, withoutNullPositions };  // pieces may lie outside, or must not
BOOST_DESCRIBE_ENUM(StartPositionModeEnum, withNullPositions, withoutNullPositions)

// Pieces are sorted into groups before time runs out.
class MmgMessagedecodingStage final : public SlotStage<State, DragObjectMessagedecoding, DropZoneMessagedecoding> {
    using Base = SlotStage<State, DragObjectMessagedecoding, DropZoneMessagedecoding>;
    BOOST_DESCRIBE_CLASS(MmgMessagedecodingStage, (Base), (CheckWinAndOnStageCompleted), (),
                         (_dragObjectMessagedecodings, _dropZoneMessagedecodings, _viewSlots, _startPositionMode,
                          _isTimerAvailable, _timerText, _isBeginWithScrollTimerAnimation,
                          _scrollTimerAnimationStartValue, _scrollTimerAnimationTime, _timerStartValue, startState,
                          winState, _lines, _onLoseActionSteps, _blackScreen))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, startState, _timerStartValue}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool IsLost() override { return _isTimerAvailable && _state.Timer <= 0; }
    bool CheckWin() override;
    void BeginStage(Callback onComplete) override;
    void CheckWinAndOnStageCompleted() { CompleteIfWon(); }  // for steps of the scene

protected:
    Routine Run() override;
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return SendAll(state); }
    const List<Ref<DragObjectMessagedecoding>>& Pieces() const override { return _dragObjectMessagedecodings; }
    const List<Ref<DropZoneMessagedecoding>>& Slots() const override { return _dropZoneMessagedecodings; }
    int SlotOf(int piece) const override { return _state.MessagedecodingState[piece]; }
    void Put(int piece, int slot) override { _state.MessagedecodingState[piece] = slot; }
    int SlotOnMiss(int piece) const override;
    void OnTaken(DragObjectMessagedecoding& piece) override { piece.PlayStart(); }
    void OnDropped(DragObjectMessagedecoding& piece) override { piece.PlayEnd(); }
    void Show(DragObjectMessagedecoding& piece, int slot) override;
    Routine Settle(DragObjectMessagedecoding& piece, int slot) override;

private:
    bool IsViewSlotCorrect(int group) const;
    void UpdateViewSlots() const;
    void UpdateTimerText(float timer) const;
    Routine ScrollTimer(Callback onComplete);
    Routine Lose();
    Routine SendAll(State state);
    Routine Shake(SceneObject& piece);

    List<Ref<DragObjectMessagedecoding>> _dragObjectMessagedecodings;
    List<Ref<DropZoneMessagedecoding>> _dropZoneMessagedecodings;
    List<ViewSlot> _viewSlots;
    StartPositionModeEnum _startPositionMode = StartPositionModeEnum::withNullPositions;
    bool _isTimerAvailable = false;
    Ref<Text> _timerText;
    bool _isBeginWithScrollTimerAnimation = false;  // the first time it runs down to its start value
    float _scrollTimerAnimationStartValue = 3600, _scrollTimerAnimationTime = 2;
    float _timerStartValue = 600;
    List<int> startState{-1, -1, -1}, winState{0, 1, 2};
    List<Ref<Wire>> _lines;  // for the author's eye: they hang between pieces by themselves
    StepList _onLoseActionSteps;
    Ref<Tintable> _blackScreen;  // covers how the pieces come home after a loss; may be missing
};

}  // namespace MG::Messagedecoding
