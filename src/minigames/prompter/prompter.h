#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/places.h"
#include "kits/slot_piece.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Button;
class CanvasGroup;

namespace MiniGames::mg_doctornotes::Scripts {

// A word on a slip of paper.
class MgDoctorNotesPiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgDoctorNotesPiece, (SlotPiece), (), (), (_image, _highlight, _selectLight, _wrongLight))

public:
    void SetHighlightState(bool isShown) const;
    void PlayWrongAnimation(float time) const;

private:
    Ref<SceneObject> _image;                  // its picture; what is carried is looked through anyway
    Ref<SceneObject> _highlight;              // while it is selected; may be missing
    Asset<Sprite> _selectLight, _wrongLight;  // how that looks; without them as it is
};

// Where one is missing.
class MgDoctorNotesSlot final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgDoctorNotesSlot, (PointerEventsHandler), (), (), (_text, _wrongAdd))

public:
    void SetTextState(bool isShown);
    void PlayWrongAnimation(float time);

private:
    Ref<SceneObject> _text;
    Ref<Tintable> _wrongAdd;  // may be missing
};

struct NotesGroup {
    Ref<MgDoctorNotesPiece> _piece;  // one word may belong to several places
    Ref<MgDoctorNotesSlot> _slot;    // none: it fits nowhere
};
BOOST_DESCRIBE_STRUCT(NotesGroup, (), (_piece, _slot))

// What turning away from a page looks like.
struct PageAnimation {
    StepList ForwardSteps, BackSteps;
};
BOOST_DESCRIBE_STRUCT(PageAnimation, (), (ForwardSteps, BackSteps))

struct MgDoctorNotesState : IMgStageState {
    int CurrentPageIndex = 0;
    List<int> PiecesIndexes;  // the groups whose place is still open
};
BOOST_DESCRIBE_STRUCT(MgDoctorNotesState, (), (CurrentPageIndex, PiecesIndexes))

// The prompter's book: whatever the players forget has to be put into their mouths. A word is dragged to its place, or
// selected by one press and brought there by the next. Where pages are turned by steps, the last one has to be opened,
// too, which it can be once no word is missing.
class MgDoctorNotesStage final : public StageShell<MgDoctorNotesState>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgDoctorNotesStage, (StageShell<MgDoctorNotesState>), (), (),
                         (_noteBook, _puzzlesGroups, _pages, _pagesAnimation, _leftButton, _rightButton,
                          _bookButtonClickSound, _selectionSound, _onPiecePlaced, _onPieceWrongPlaced, _isClickStage))

public:
    using State = MgDoctorNotesState;

    void Init() override;
    State GetDefaultState() override;
    bool HasGrowingLists() const override { return true; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return HasSteps() ? IsLastPage() : AreAllPiecesPlaced(); }
    void PutBack() override;
    Routine Skip(bool isChained) override;

    void Take(SlotPiece& piece) override;
    void Drop(SlotPiece& piece) override;

protected:
    Fading::Pieces FadingPieces() const override { return _noteBook ? Fading::Pieces{_noteBook} : Fading::Pieces(); }
    float FadeTime() const override { return 0.8f; }
    float SkipFadeTime() const override { return 0.3f; }
    State GetSolvedState() const override { return {{}, HasSteps() ? LastPage() : _state.CurrentPageIndex, {}}; }
    Routine Farewell() override;

private:
    static constexpr float TWEEN_TIME = 0.3f;

    bool HasSteps() const { return !_pagesAnimation.empty(); }
    int LastPage() const { return static_cast<int>(_pages.size()) - 1; }
    bool IsLastPage() const { return _state.CurrentPageIndex == LastPage(); }
    bool AreAllPiecesPlaced() const { return _state.PiecesIndexes.empty(); }
    bool IsNeeded(const SlotPiece& piece);
    void HidePieces() const;
    void ShowPagesTurned(int page);  // as the steps of those before it leave them
    void LoadButtons() const;
    Routine TurnPage(int delta);
    void Select(MgDoctorNotesPiece* piece);  // none: nothing is selected
    void PressSlot(int group);
    Routine CheckPieceDrag(Ref<MgDoctorNotesPiece> piece, int group);

    Ref<SceneObject> _noteBook;  // what fades on a reset and on a skip; else the whole board
    List<NotesGroup> _puzzlesGroups;
    List<Ref<CanvasGroup>> _pages;
    List<PageAnimation> _pagesAnimation;  // one for each page, or none: they are faded
    Ref<Button> _leftButton, _rightButton;
    Asset<AudioClip> _bookButtonClickSound, _selectionSound, _onPiecePlaced, _onPieceWrongPlaced;
    bool _isClickStage = false;

    Ref<MgDoctorNotesPiece> _currentPiece;  // that is selected
    int _currentPageIndex = 0;              // to which the player turned last; a reset stays there if pages have steps
    List<Subscription> _presses;
};

}  // namespace MiniGames::mg_doctornotes::Scripts
