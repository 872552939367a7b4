#pragma once

#include "engine/base/list.h"
#include "kits/base.h"
#include "kits/slot_piece.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class CanvasGroup;
class Tintable;

namespace MG::Applymakeup {

// A part of the face. A tool knows the one that it is made for.
class DropZoneApplymakeup final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneApplymakeup, (DropZoneBase), (), (), ())
};

// Something of the make-up table. What it does to the face is told by its steps.
class DragObjectApplymakeup final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectApplymakeup, (SlotPiece), (), (),
                         (_dropZone, _isRequiredForCompleteStage, _correctDropSteps, _wrongDropSteps, _resetSteps,
                          _resetOnCorectDragObjects, _blockDragObject, _lightsWhileDragging, _hidesWhileDragging,
                          _backImages, _startDragSound, _endDragSound))

public:
    using Tools = List<Ref<DragObjectApplymakeup>>;

    bool IsRequiredForCompleteStage() const { return _isRequiredForCompleteStage; }
    const StepList& CorrectDropSteps() const { return _correctDropSteps; }
    const StepList& WrongDropSteps() const { return _wrongDropSteps; }
    const StepList& ResetSteps() const { return _resetSteps; }
    const Tools& Undoes() const { return _resetOnCorectDragObjects; }
    const Tools& BlockDragObject() const { return _blockDragObject; }

    bool IsOnItsZone() const;
    void SetUsable(bool isUsable) const;
    void SetDragged(bool isDragged) const;  // with its lights, but silently
    void TakeUp();
    void PutOnTable();  // where it was taken up
    void PutBack();     // if it is carried
    void PlayEnd() const;

protected:
    void OnDisabled() override { PutBack(); }  // before its drawer shuts

private:
    Ref<DropZoneApplymakeup> _dropZone;
    bool _isRequiredForCompleteStage = true;
    StepList _correctDropSteps, _wrongDropSteps;
    StepList _resetSteps;             // when another one undoes it
    Tools _resetOnCorectDragObjects;  // what doesn't survive it
    Tools _blockDragObject;           // what has to wait for it
    List<Ref<Tintable>> _lightsWhileDragging, _hidesWhileDragging;
    List<Ref<Tintable>> _backImages;  // dark while it is of no use
    Asset<AudioClip> _startDragSound, _endDragSound;

    Place _takenFrom;  // be its drawer open or closed
};

// A drawer from which things slide out, each further than the one before it.
class MmgApplymakeupDropDownMenu final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgApplymakeupDropDownMenu, (PointerEventsHandler), (Open, Close), (),
                         (_movableObjectsCanvasGroup, _movableObjects, _distance, _isCloseAnotherWhenThisOpens))

public:
    void OnPointerClick(const PointerEvent& event) override;
    void Open() { SetOpened(true); }
    void Close() { SetOpened(false); }

protected:
    void OnCreated() override;
    void OnDisabled() override;  // it is found closed

private:
    void SetOpened(bool isOpened);
    Routine Slide();
    void Place(float seconds) const;

    Ref<CanvasGroup> _movableObjectsCanvasGroup;
    List<Ref<SceneObject>> _movableObjects;
    float _distance = 100;
    bool _isCloseAnotherWhenThisOpens = true;

    std::vector<Vec3> _movableObjectsStartLocalPositions;
    bool _isOpened = false;
    static inline Ref<MmgApplymakeupDropDownMenu> _currentOpenedDropDownMenu;  // the last one that was opened
};

struct MmgApplymakeupState : IMgStageState {
    List<bool> ApplymakeupState;  // which tools have done their work
};
BOOST_DESCRIBE_STRUCT(MmgApplymakeupState, (), (ApplymakeupState))

// A face is made up with one tool after another. Some undo what others have done, some have to wait for others.
class MmgApplymakeupStage final : public StageShell<MmgApplymakeupState>, public ISlotStage {
    using Base = StageShell<MmgApplymakeupState>;
    BOOST_DESCRIBE_CLASS(MmgApplymakeupStage, (Base), (SaveState, CheckWinAndComplete), (),
                         (_dragObjectApplymakeups, _resetSteps))

public:
    using State = MmgApplymakeupState;

    void Init() override;
    State GetDefaultState() override { return {{}, List<bool>(_dragObjectApplymakeups.size())}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnStartAgain() override { _resetSteps.Run(); }
    void PutBack() override;

    void Take(SlotPiece& piece) override;
    void Drop(SlotPiece& piece) override;

    // For steps of the scene.
    void SaveState() { RaiseStateUpdateEvent(); }
    void CheckWinAndComplete() { CompleteIfWon(); }

protected:
    State GetSolvedState() const override;

private:
    bool IsDragObjectBlocked(const DragObjectApplymakeup& tool) const;
    bool IsDragObjectComplete(const DragObjectApplymakeup& tool) const;
    void SetDragDropEventDone(const DragObjectApplymakeup& tool, bool isDone);
    bool IsUsable(const DragObjectApplymakeup& tool) const;
    void ShowUsable() const;
    Routine Apply(DragObjectApplymakeup& tool);

    DragObjectApplymakeup::Tools _dragObjectApplymakeups;
    StepList _resetSteps;  // before the board is seen again

    std::vector<const DragObjectApplymakeup*> _atWork;  // their steps still run, while others may be taken
};

}  // namespace MG::Applymakeup
