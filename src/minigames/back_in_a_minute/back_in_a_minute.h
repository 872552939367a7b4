#pragma once

#include "engine/base/list.h"
#include "engine/content/strings.h"
#include "engine/ui/button.h"
#include "kits/big_view.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Text;

class MmgConnectionsSmallNoteController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgConnectionsSmallNoteController, (PointerEventsHandler), (), (),
                         (_bigNote, _checkMarkObject))

public:
    void MmgInit() { _startCoordinates = PlaceOf(Object()); }
    const Place& StartCoordinates() const { return _startCoordinates; }
    const LocalizedString& BigNote() const { return _bigNote; }
    void BlockNote(bool isFound);  // its partner is known

private:
    LocalizedString _bigNote;  // what it says
    Ref<SceneObject> _checkMarkObject;

    Place _startCoordinates;
};

struct MmgConnectionsState : IMgStageState {
    List<int> PairsState;                    // 1: found
    int ChosenNote1 = -1, ChosenNote2 = -1;  // in the two places where notes are compared
};
BOOST_DESCRIBE_STRUCT(MmgConnectionsState, (), (PairsState, ChosenNote1, ChosenNote2))

// Notes are read, and two at a time are laid side by side. Do they belong together? Then there is something to
// conclude.
class MmgConnectionsStage final : public StageShell<MmgConnectionsState> {
    BOOST_DESCRIBE_CLASS(MmgConnectionsStage, (StageShell<MmgConnectionsState>), (), (),
                         (_notes, _conclusions, _findConnectionsButton, _inquiryCoordinates, _wrongConnectionSteps,
                          _correctConnectionSound, _chooseButtonSound, _notes_1, _notes_2, _reader, _words,
                          _chooseButton, _removeButton))

public:
    using State = MmgConnectionsState;

    void Init() override;
    State GetDefaultState() override { return {.PairsState = std::vector<int>(_notes_1.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return std::ranges::count(_state.PairsState, 0) == 0; }

protected:
    State GetSolvedState() const override { return {.PairsState = std::vector<int>(_notes_1.size(), 1)}; }

private:
    void Read(int note);
    void ChooseNote();
    void RemoveNote();
    void TryFindConnection();
    Routine Connect(int pair);

    bool IsFound(int note, const State& state) const;
    bool IsChosen(int note) const { return note == _state.ChosenNote1 || note == _state.ChosenNote2; }
    void ShowButton();
    void ShowConclusion(int pair);  // that one alone; -1: none

    List<Ref<MmgConnectionsSmallNoteController>> _notes;
    List<Ref<CanvasGroup>> _conclusions;
    Ref<Button> _findConnectionsButton;
    List<Ref<SceneObject>> _inquiryCoordinates;
    StepList _wrongConnectionSteps;
    Asset<AudioClip> _correctConnectionSound, _chooseButtonSound;
    List<int> _notes_1, _notes_2;  // pair by pair
    Ref<BigView> _reader;          // a note as it is read
    Ref<Text> _words;
    Ref<Button> _chooseButton, _removeButton;

    List<Subscription> _presses;
    int _open = -1;  // the note that is read
};
