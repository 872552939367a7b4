#pragma once

#include "engine/base/list.h"
#include "kits/big_view.h"
#include "kits/landing_stage.h"

struct MgLondonCriminalsState : IMgStageState {
    int CorrectChoicesCount = 0;
    bool HasNoteOpen = false;  // it has been read
    List<SwapItemInfo> SwapItemPositions;
};
BOOST_DESCRIBE_STRUCT(MgLondonCriminalsState, (), (CorrectChoicesCount, HasNoteOpen, SwapItemPositions))

// Photographs and excuses hang on two sliding doors, which open once all of them hang right. Beside them lies a
// note.
class MgLondonCriminalsStage final : public LandingStage<MgLondonCriminalsState> {
    using Landing = LandingStage<MgLondonCriminalsState>;
    BOOST_DESCRIBE_CLASS(MgLondonCriminalsStage, (Landing), (), (),
                         (_leftBoard, _rightBoard, _openBy, _horizontalNote, _verticalNote, _openNote, _papers))

public:
    using State = MgLondonCriminalsState;

    void Init() override;

protected:
    void ShowState(const State& state) override;
    std::optional<Routine> JourneyTo(const State& state) override;
    void Complete() override { StartRoutine(MoveBoards()); }

private:
    void ShowNote(PointerEventsHandler&);
    void PutNoteAway() { ShowNotes(_state.HasNoteOpen); }
    void ShowNotes(bool isRead);
    Routine MoveBoards();

    Ref<SceneObject> _leftBoard, _rightBoard;                  // with all places on them
    float _openBy = 300;                                       // how far each slides
    Ref<PointerEventsHandler> _horizontalNote, _verticalNote;  // as it lies there before and after it is read
    Ref<BigView> _openNote;
    List<Ref<SceneObject>> _papers;  // all that lies beside the doors
};
