#pragma once

#include "engine/base/list.h"
#include "kits/places.h"
#include "kits/slot_piece.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class CanvasGroup;
class Image;

namespace MiniGames::mg_doctornotes::Scripts {

// A word on a slip of paper.
class MgDoctorNotesPiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgDoctorNotesPiece, (SlotPiece), (), (), ())
};

// Where one is missing.
class MgDoctorNotesSlot final : public Component {
    BOOST_DESCRIBE_CLASS(MgDoctorNotesSlot, (Component), (), (), (_text, _wrongAdd))

public:
    void SetTextState(bool isShown);
    void PlayWrongAnimation(float time);

private:
    Ref<CanvasGroup> _text;
    Ref<Image> _wrongAdd;
};

struct NotesGroup {
    Ref<MgDoctorNotesPiece> _piece;  // one word may belong to several places
    Ref<MgDoctorNotesSlot> _slot;    // none: it fits nowhere
};
BOOST_DESCRIBE_STRUCT(NotesGroup, (), (_piece, _slot))

struct MgDoctorNotesState : IMgStageState {
    int CurrentPageIndex = 0;
    List<int> PiecesIndexes;  // the groups whose place is still open
};
BOOST_DESCRIBE_STRUCT(MgDoctorNotesState, (), (CurrentPageIndex, PiecesIndexes))

// The prompter's book: whatever the players forget has to be put into their mouths.
class MgDoctorNotesStage final : public StageShell<MgDoctorNotesState>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgDoctorNotesStage, (StageShell<MgDoctorNotesState>), (), (),
                         (_puzzlesGroups, _pages, _leftButton, _rightButton, _bookButtonClickSound, _selectionSound,
                          _onPiecePlaced, _onPieceWrongPlaced))

public:
    using State = MgDoctorNotesState;

    void Init() override;
    State GetDefaultState() override;
    bool HasGrowingLists() const override { return true; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.PiecesIndexes.empty(); }
    void PutBack() override;

    void Take(SlotPiece& piece) override;
    void Drop(SlotPiece& piece) override;

protected:
    State GetSolvedState() const override { return {{}, _state.CurrentPageIndex, {}}; }

private:
    static constexpr float TWEEN_TIME = 0.3f;

    bool IsNeeded(const SlotPiece& piece) const;
    void LoadButtons() const;
    Routine TurnPage(int delta);
    Routine CheckPieceDrag(Ref<SlotPiece> piece, int group);

    List<NotesGroup> _puzzlesGroups;
    List<Ref<CanvasGroup>> _pages;
    Ref<PointerEventsHandler> _leftButton, _rightButton;
    Asset<AudioClip> _bookButtonClickSound, _selectionSound, _onPiecePlaced, _onPieceWrongPlaced;

    List<Subscription> _presses;
};

}  // namespace MiniGames::mg_doctornotes::Scripts
