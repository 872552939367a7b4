#include "minigames/back_in_a_minute/back_in_a_minute.h"

#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

void MmgConnectionsSmallNoteController::BlockNote(bool isFound) {
    Tween::KillAllOf(Object());
    PutOn(Object(), _startCoordinates);
    _checkMarkObject->SetActive(isFound);
}

// ---- the state

void MmgConnectionsStage::Init() {
    for (const auto& note : _notes) note->MmgInit();
    _presses = TellNumbers(_notes, &PointerEventsHandler::OnMouseClick, [this](int note) { Read(note); });
    _presses.push_back(_chooseButton->OnClick.Listen([this] { ChooseNote(); }));
    _presses.push_back(_removeButton->OnClick.Listen([this] { RemoveNote(); }));
    _presses.push_back(_findConnectionsButton->OnClick.Listen([this] { TryFindConnection(); }));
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
    _reader->Object().SetActive(false);
    ShowConclusion(-1);
    for (int i = 0; i < static_cast<int>(_notes.size()); ++i) _notes[i]->BlockNote(IsFound(i, state));
    if (state.ChosenNote1 != -1) PutOn(_notes[state.ChosenNote1]->Object(), *_inquiryCoordinates[0]);
    if (state.ChosenNote2 != -1) PutOn(_notes[state.ChosenNote2]->Object(), *_inquiryCoordinates[1]);
    ShowButton();
}

void MmgConnectionsStage::ShowButton() {
    _findConnectionsButton->SetInteractable(_state.ChosenNote1 != -1 && _state.ChosenNote2 != -1);
}

void MmgConnectionsStage::ShowConclusion(int pair) {
    for (int i = 0; i < static_cast<int>(_conclusions.size()); ++i)
        Tween::Fade(_conclusions[i], i == pair ? 1 : 0, i == pair ? 0.3f : 0).TiedTo(Object());
}

// ---- a note is read

// With both places taken, only those who lie there can be taken away again.
void MmgConnectionsStage::Read(int note) {
    if (!IsActiveStage() || IsFound(note, _state)) return;
    _open = note;
    _words->SetLocalizedText(_notes[note]->BigNote());
    const bool isFull = _state.ChosenNote1 != -1 && _state.ChosenNote2 != -1;
    _removeButton->Object().SetActive(IsChosen(note));
    _chooseButton->Object().SetActive(!IsChosen(note) && !isFull);
    _reader->Open();
}

void MmgConnectionsStage::ChooseNote() {
    if (!IsActiveStage() || IsChosen(_open)) return;
    PlayIfSet(_chooseButtonSound);
    const bool isFirst = _state.ChosenNote1 == -1;
    (isFirst ? _state.ChosenNote1 : _state.ChosenNote2) = _open;
    ShowConclusion(-1);
    ShowButton();
    RaiseStateUpdateEvent();
    SendTo(_notes[_open]->Object(), *_inquiryCoordinates[isFirst ? 0 : 1], 0.35f);
    _reader->Close();
}

void MmgConnectionsStage::RemoveNote() {
    if (!IsActiveStage() || !IsChosen(_open)) return;
    (_state.ChosenNote1 == _open ? _state.ChosenNote1 : _state.ChosenNote2) = -1;
    ShowButton();
    RaiseStateUpdateEvent();
    SendTo(_notes[_open]->Object(), _notes[_open]->StartCoordinates(), 0.35f);
    _reader->Close();
}

// ---- two are compared

void MmgConnectionsStage::TryFindConnection() {
    if (!IsActiveStage() || _state.ChosenNote1 == -1 || _state.ChosenNote2 == -1) return;
    for (int i = 0; i < static_cast<int>(_notes_1.size()); ++i)
        if (IsChosen(_notes_1[i]) && IsChosen(_notes_2[i])) return Play(Connect(i));
    ShowConclusion(-1);
    Executor::Execute(_wrongConnectionSteps);
    for (const int note : {_state.ChosenNote1, _state.ChosenNote2})
        Tween::PunchAngle(_notes[note]->Object(), 5, 0.5f).TiedTo(Object());
}

Routine MmgConnectionsStage::Connect(int pair) {
    PlayIfSet(_correctConnectionSound);
    _state.PairsState[pair] = 1;
    _state.ChosenNote1 = _state.ChosenNote2 = -1;
    RaiseStateUpdateEvent();
    ShowButton();
    ShowConclusion(pair);
    co_await Seconds(0.5f);
    for (const int note : {_notes_1[pair], _notes_2[pair]})
        SendTo(_notes[note]->Object(), _notes[note]->StartCoordinates(), 0.35f);
    co_await Seconds(0.35f);
    for (const int note : {_notes_1[pair], _notes_2[pair]}) _notes[note]->BlockNote(true);
    if (CheckWin()) co_await Seconds(2.5f);  // to read the last one
}

REGISTER_COMPONENT(MmgConnectionsSmallNoteController);
REGISTER_COMPONENT(MmgConnectionsStage);
