#pragma once

#include "engine/base/list.h"
#include "kits/landing_stage.h"
#include "kits/pictures.h"
#include "scenes/actions/action_step.h"

namespace MiniGames::mg_londoncriminals::Scripts {

// A photograph, or a card with something written on it.
class SwapItem final : public LandingItem {
    BOOST_DESCRIBE_CLASS(SwapItem, (LandingItem), (), (), (_back, _highLight))

public:
    SwapItemType GetSwapItemType() const override { return TypeOf(Object()); }
    void ShowPicked(bool isPicked) override { ShowIfSet(_back, {}, isPicked); }

private:
    void ShowRight(bool isRight) override { ShowIfSet(_highLight, {}, isRight); }

    Ref<SceneObject> _back, _highLight;  // each may be missing
};

class Container final : public LandingContainer {
    BOOST_DESCRIBE_CLASS(Container, (LandingContainer), (), (), ())
};

class SwapController final : public LandingController {
    BOOST_DESCRIBE_CLASS(SwapController, (LandingController), (), (),
                         (_leftBoard, _rightBoard, _firstClick, _secondClick, _containersInfo))

public:
    Sounds ClickSounds() const override { return {_firstClick, _secondClick}; }
    List<Ref<PointerEventsHandler>> Boards() const override { return {_leftBoard, _rightBoard}; }
    const List<ContainersInfo>& Containers() const { return _containersInfo; }

private:
    Ref<PointerEventsHandler> _leftBoard, _rightBoard;
    Asset<AudioClip> _firstClick, _secondClick;
    List<ContainersInfo> _containersInfo;
};

}  // namespace MiniGames::mg_londoncriminals::Scripts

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
                         (_swapController, _leftBoard, _rightBoard, _leftBoardClosedPosition, _rightBoardClosedPosition,
                          _horizontalNote, _verticalNote, _openNote, _noteBbt, _docs, _openDocs, _docsBbt, _papers))

public:
    using State = MgLondonCriminalsState;

    void Init() override;

protected:
    const LandingController& Controller() const override { return *_swapController; }
    const List<ContainersInfo>& Containers() const override { return _swapController->Containers(); }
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

    Ref<MiniGames::mg_londoncriminals::Scripts::SwapController> _swapController;
    Ref<SceneObject> _leftBoard, _rightBoard;  // with all places on them; the scene has them open, and shows how far
    Ref<SceneObject> _leftBoardClosedPosition, _rightBoardClosedPosition;
    Ref<PointerEventsHandler> _horizontalNote, _verticalNote;  // as it lies there before and after it is read
    Ref<SceneObject> _openNote;
    StepList _noteBbt;  // once it can be read
    Ref<PointerEventsHandler> _docs;
    Ref<SceneObject> _openDocs;
    StepList _docsBbt;               // as they are opened
    List<Ref<SceneObject>> _papers;  // whatever lies in the way of the doors; may be missing

    float _leftBoardOpenPosition = 0;
    List<Vec3> _papersPlaces;
};
