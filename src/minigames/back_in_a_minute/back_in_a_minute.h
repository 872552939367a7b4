#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "kits/stages/stage_shell.h"
#include "scenes/notes/small_universal_note_controller.h"

class AudioClip;
class MmgConnectionsStage;

// A note as it is read. One can lay it aside or put it back; a press beside it closes it.
class MmgConnectionsBigNoteController final : public BigUniversalNoteController {
    BOOST_DESCRIBE_CLASS(MmgConnectionsBigNoteController, (BigUniversalNoteController), (ChooseNote, RemoveNote), (),
                         (_removeButton, _chooseButton))

public:
    void SetChooseButtonSound(const Asset<AudioClip>& sound) { _chooseButtonSound = sound; }
    void ActivateChooseButton(bool isChooseButton, const MmgConnectionsStage& stage);  // or that for putting back

    void ChooseNote();
    void RemoveNote();

    void OnPointerDown(const PointerEvent&) override {}
    void OnPointerEnter(const PointerEvent& event) override { OnPointerExit(event); }

private:
    Ref<Button> _removeButton, _chooseButton;

    Asset<AudioClip> _chooseButtonSound;
};

// A note on the board.
class MmgConnectionsSmallNoteController final : public SmallUniversalNoteController {
    BOOST_DESCRIBE_CLASS(MmgConnectionsSmallNoteController, (SmallUniversalNoteController), (), (), (_checkMarkObject))

public:
    void MmgInit(const Asset<AudioClip>& chooseButtonSound);
    void SetStage(MmgConnectionsStage& stage) { _mmgManager = stage; }  // the next one may compare the same notes

    void OnPointerDown(const PointerEvent& event) override;
    void SetInquiryCoordinates();  // it is chosen
    void SetStartCoordinates();    // and isn't any more

    void LayAside(Vec2 place);                        // at once
    void BlockNote(bool toBlock, float seconds = 0);  // on its place; blocked, its partner is known

private:
    MmgConnectionsBigNoteController& BigOne() const {
        return _bigNote->Object().Need<MmgConnectionsBigNoteController>();
    }

    void MoveTo(Vec2 place, float seconds);

    Ref<SceneObject> _checkMarkObject;

    bool _isChosen = false;
    Ref<MmgConnectionsStage> _mmgManager;
    Vec2 _startCoordinates;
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
                          _correctConnectionSound, _chooseButtonSound, _notes_1, _notes_2))

public:
    using State = MmgConnectionsState;

    void Init() override;
    State GetDefaultState() override { return {.PairsState = std::vector<int>(_notes_1.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return std::ranges::count(_state.PairsState, 0) == 0; }

    void ChooseNote(MmgConnectionsSmallNoteController& note);
    void RemoveNote(const MmgConnectionsSmallNoteController& note);
    bool IsEnoughSpaceLeft() const { return _state.ChosenNote1 == -1 || _state.ChosenNote2 == -1; }

protected:
    State GetSolvedState() const override { return {.PairsState = std::vector<int>(_notes_1.size(), 1)}; }
    std::optional<Routine> JourneyTo(const State&) override { return ClearTheTable(); }

private:
    void TryFindConnection();
    Routine Connect(int pair);
    Routine ClearTheTable();

    bool IsFound(int note, const State& state) const;
    bool IsChosen(int note) const { return note == _state.ChosenNote1 || note == _state.ChosenNote2; }
    void ShowButton() { _findConnectionsButton->SetInteractable(!IsEnoughSpaceLeft()); }
    void ShowConclusion(int pair);  // that one alone; -1: none

    List<Ref<MmgConnectionsSmallNoteController>> _notes;
    List<Ref<CanvasGroup>> _conclusions;  // one for each pair
    Ref<Button> _findConnectionsButton;
    List<Vec2> _inquiryCoordinates;  // the two places, among the notes
    StepList _wrongConnectionSteps;
    Asset<AudioClip> _correctConnectionSound, _chooseButtonSound;
    List<int> _notes_1, _notes_2;  // pair by pair

    Subscription _findPressed;
};
