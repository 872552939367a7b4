#include "minigames/back_in_a_minute/back_in_a_minute.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

namespace {
constexpr float TWEEN_TIME = 0.3f;
}

// ---- a note on the board

void MmgConnectionsSmallNoteController::MmgInit(const Asset<AudioClip>& chooseButtonSound) {
    Load();
    BigOne().SetChooseButtonSound(chooseButtonSound);
    _startCoordinates = Object().LocalPosition();
}

void MmgConnectionsSmallNoteController::OnPointerDown(const PointerEvent& event) {
    if (!_mmgManager) return;  // nobody compares it
    SmallUniversalNoteController::OnPointerDown(event);
    BigOne().ActivateChooseButton(!_isChosen, *_mmgManager);
}

void MmgConnectionsSmallNoteController::SetInquiryCoordinates() { _mmgManager->ChooseNote(*this); }

void MmgConnectionsSmallNoteController::SetStartCoordinates() {
    BlockNote(false);
    _mmgManager->RemoveNote(*this);
}

void MmgConnectionsSmallNoteController::LayAside(Vec2 place) {
    _isChosen = true;
    MoveTo(place, 0);
}

void MmgConnectionsSmallNoteController::MoveTo(Vec2 place, float seconds) {
    Tween::KillAllOf(Object());
    if (seconds > 0)
        Tween::MoveLocal(Object(), place, seconds).TiedTo(Object());
    else
        Object().SetLocalPosition(place);
}

void MmgConnectionsSmallNoteController::BlockNote(bool toBlock, float seconds) {
    _isChosen = false;
    _canvasGroup->SetBlocksRaycasts(!toBlock);
    MoveTo(_startCoordinates, seconds);
    ShowIfSet(_checkMarkObject, {}, toBlock);
}

// ---- a note as it is read

// With both places taken, only those who lie there can be taken away again.
void MmgConnectionsBigNoteController::ActivateChooseButton(bool isChooseButton, const MmgConnectionsStage& stage) {
    _removeButton->Object().SetActive(!isChooseButton);
    _chooseButton->Object().SetActive(isChooseButton && stage.IsEnoughSpaceLeft());
}

void MmgConnectionsBigNoteController::ChooseNote() {
    SmallNote()->Object().Need<MmgConnectionsSmallNoteController>().SetInquiryCoordinates();
    PlayIfSet(_chooseButtonSound);
    CloseNote();
}

void MmgConnectionsBigNoteController::RemoveNote() {
    SmallNote()->Object().Need<MmgConnectionsSmallNoteController>().SetStartCoordinates();
    CloseNote();
}

// ---- the state

void MmgConnectionsStage::Init() {
    for (const auto& note : _notes) note->MmgInit(_chooseButtonSound);
    _findPressed = _findConnectionsButton->OnClick.Listen([this] { TryFindConnection(); });
}

bool MmgConnectionsStage::IsFound(int note, const State& state) const {
    for (std::size_t i = 0; i < _notes_1.size(); ++i)
        if (state.PairsState[i] == 1 && (note == _notes_1[i] || note == _notes_2[i])) return true;
    return false;
}

bool MmgConnectionsStage::IsValid(const State& state) const {
    const auto isFree = [&](int note) {
        return note >= -1 && note < static_cast<int>(_notes.size()) && !IsFound(note, state);
    };
    return std::ranges::all_of(state.PairsState, [](int pair) { return pair == 0 || pair == 1; }) &&
           isFree(state.ChosenNote1) && isFree(state.ChosenNote2) &&
           (state.ChosenNote1 == -1 || state.ChosenNote1 != state.ChosenNote2);
}

void MmgConnectionsStage::UpdateState(const State& state) {
    ShowConclusion(-1);
    for (int i = 0; i < static_cast<int>(_notes.size()); ++i) {
        _notes[i]->SetStage(*this);
        _notes[i]->BlockNote(IsFound(i, state));
    }
    if (state.ChosenNote1 != -1) _notes[state.ChosenNote1]->LayAside(_inquiryCoordinates[0]);
    if (state.ChosenNote2 != -1) _notes[state.ChosenNote2]->LayAside(_inquiryCoordinates[1]);
    ShowButton();
}

void MmgConnectionsStage::ShowConclusion(int pair) {
    for (int i = 0; i < static_cast<int>(_conclusions.size()); ++i)
        FadeLight(_conclusions[i], i == pair, i == pair ? TWEEN_TIME : 0).TiedTo(Object());
}

// ---- notes are laid side by side

void MmgConnectionsStage::ChooseNote(MmgConnectionsSmallNoteController& note) {
    const int index = IndexOf(_notes, &note);
    if (!IsEnoughSpaceLeft() || IsChosen(index)) return;
    const bool isFirst = _state.ChosenNote1 == -1;
    (isFirst ? _state.ChosenNote1 : _state.ChosenNote2) = index;
    note.LayAside(_inquiryCoordinates[isFirst ? 0 : 1]);
    ShowConclusion(-1);
    ShowButton();
    RaiseStateUpdateEvent();
}

void MmgConnectionsStage::RemoveNote(const MmgConnectionsSmallNoteController& note) {
    const int index = IndexOf(_notes, &note);
    if (!IsChosen(index)) return;
    (_state.ChosenNote1 == index ? _state.ChosenNote1 : _state.ChosenNote2) = -1;
    ShowButton();
    RaiseStateUpdateEvent();
}

void MmgConnectionsStage::TryFindConnection() {
    if (!IsActiveStage() || IsEnoughSpaceLeft()) return;
    for (int i = 0; i < static_cast<int>(_notes_1.size()); ++i)
        if (IsChosen(_notes_1[i]) && IsChosen(_notes_2[i])) return Play(Connect(i));
    ShowConclusion(-1);
    RunSteps(_wrongConnectionSteps);
}

Routine MmgConnectionsStage::Connect(int pair) {
    PlayIfSet(_correctConnectionSound);
    _state.PairsState[pair] = 1;
    _state.ChosenNote1 = _state.ChosenNote2 = -1;
    RaiseStateUpdateEvent();
    for (const int note : {_notes_1[pair], _notes_2[pair]}) _notes[note]->BlockNote(true, TWEEN_TIME);
    ShowButton();
    ShowConclusion(pair);
    co_await Seconds(TWEEN_TIME);
}

// ---- reset and skip

Routine MmgConnectionsStage::ClearTheTable() {
    if (const Ref<BigUniversalNoteController> open = PlayerInfo::Instance->ActiveNote) open->CloseNote();
    for (const int note : {_state.ChosenNote1, _state.ChosenNote2})
        if (note != -1) _notes[note]->BlockNote(false, TWEEN_TIME);
    if (_state.ChosenNote1 != -1 || _state.ChosenNote2 != -1) co_await Seconds(TWEEN_TIME);
}

REGISTER_COMPONENT(MmgConnectionsSmallNoteController);
REGISTER_COMPONENT(MmgConnectionsBigNoteController);
REGISTER_COMPONENT(MmgConnectionsStage);
