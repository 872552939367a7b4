#pragma once

#include "engine/base/list.h"
#include "kits/big_view.h"
#include "kits/landing_stage.h"
#include "scenes/actions/action_step.h"

struct MgLondonCriminalsState : IMgStageState {
    int CorrectChoicesCount = 0;
    bool HasNoteOpen = false;  // it has been read
    List<SwapItemInfo> SwapItemPositions;
};
BOOST_DESCRIBE_STRUCT(MgLondonCriminalsState, (), (CorrectChoicesCount, HasNoteOpen, SwapItemPositions))

// Photographs and excuses hang on two sliding doors, which open once all of them hang right. Beside them lie a
// note and some documents.
class MgLondonCriminalsStage final : public LandingStage<MgLondonCriminalsState> {
    using Landing = LandingStage<MgLondonCriminalsState>;
    BOOST_DESCRIBE_CLASS(MgLondonCriminalsStage, (Landing), (), (),
                         (_leftBoard, _rightBoard, _leftBoardClosedPosition, _rightBoardClosedPosition, _horizontalNote,
                          _verticalNote, _openNote, _noteBbt, _docs, _openDocs, _docsBbt, _papers))

public:
    using State = MgLondonCriminalsState;

    void Init() override;

protected:
    void ShowState(const State& state) override;
    std::optional<Routine> JourneyTo(const State& state) override;
    void Complete() override { StartRoutine(MoveBoards()); }

private:
    void ShowNote(PointerEventsHandler&);
    void TalkOfNote() { RunSteps(_noteBbt); }
    void PutNoteAway() { ShowNotes(_state.HasNoteOpen); }
    void ShowNotes(bool isRead);
    void ShowDocs(PointerEventsHandler&);
    Routine MoveBoards();

    Ref<SceneObject> _leftBoard, _rightBoard;  // with all places on them; the scene has them open, and shows how far
    Ref<SceneObject> _leftBoardClosedPosition, _rightBoardClosedPosition;
    Ref<PointerEventsHandler> _horizontalNote, _verticalNote;  // as it lies there before and after it is read
    Ref<BigView> _openNote;
    StepList _noteBbt;  // once it can be read
    Ref<PointerEventsHandler> _docs;
    Ref<BigView> _openDocs;
    StepList _docsBbt;               // as they are opened
    List<Ref<SceneObject>> _papers;  // whatever lies in the way of the doors

    float _leftBoardOpenPosition = 0;
};
