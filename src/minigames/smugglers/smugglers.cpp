#include "minigames/smugglers/smugglers.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/big_view.h"

// ---- the state

void MgLondonCriminalsStage::Init() {
    Landing::Init();
    _leftBoardOpenPosition = _leftBoard->LocalPosition().x;
    for (const auto& paper : _papers) _papersPlaces.push_back(paper->LocalPosition());
    for (const auto& note : {_horizontalNote, _verticalNote})
        note->OnMouseClick.Add(this, &MgLondonCriminalsStage::ShowNote);
    for (const auto& paper : {_openNote, _openDocs}) paper->SetActive(false);  // until it is opened
    BigView& note = BigView::Of(*_openNote);
    note.OnOpened.Add(this, &MgLondonCriminalsStage::TalkOfNote);
    note.OnClosed.Add(this, &MgLondonCriminalsStage::PutNoteAway);
    _docs->OnMouseClick.Add(this, &MgLondonCriminalsStage::ShowDocs);
}

void MgLondonCriminalsStage::ShowState(const State& state) {
    const bool isOpen = CheckWin() && !IsUnderWay();  // after a skip they still have to open
    Appear(_leftBoard)->SetPosition(_leftBoardClosedPosition->Position());
    Appear(_rightBoard)->SetPosition(_rightBoardClosedPosition->Position());
    if (isOpen) {
        Tween::MoveLocalX(_leftBoard, _leftBoardOpenPosition, 0);
        Tween::MoveLocalX(_rightBoard, -_leftBoardOpenPosition, 0);
    }
    Landing::ShowState(state);
    for (std::size_t i = 0; i < _papers.size(); ++i) {
        _papers[i]->SetActive(!isOpen);
        if (!isOpen) _papers[i]->SetLocalPosition(_papersPlaces[i]);  // they may have made room
    }
    state.HasNoteOpen ? _noteBbt.Show() : _noteBbt.Undo();
    if (!isOpen) return ShowNotes(state.HasNoteOpen);
    (state.HasNoteOpen ? _horizontalNote : _verticalNote)->Object().SetActive(false);
}

std::optional<Routine> MgLondonCriminalsStage::JourneyTo(const State& state) {
    for (const auto& paper : {_openNote, _openDocs}) BigView::Of(*paper).Close();
    return Landing::JourneyTo(state);
}

// ---- papers

void MgLondonCriminalsStage::ShowNote(PointerEventsHandler&) {
    _horizontalNote->Object().SetActive(false);  // it lies there unfolded, once it is put away
    BigView::Of(*_openNote).Open();
    if (_state.HasNoteOpen) return;
    _state.HasNoteOpen = true;
    RaiseStateUpdateEvent();
}

void MgLondonCriminalsStage::ShowNotes(bool isRead) {
    _horizontalNote->Object().SetActive(!isRead);
    _verticalNote->Object().SetActive(isRead);
}

void MgLondonCriminalsStage::ShowDocs(PointerEventsHandler&) {
    RunSteps(_docsBbt);
    BigView::Of(*_openDocs).Open();
}

// ---- the end

// What lies in their way makes room.
Routine MgLondonCriminalsStage::MoveBoards() {
    constexpr float Time = 0.8f;
    const InputLock::Token lock = InputLock::Get().Take(&_papers);
    const float way = std::abs(_leftBoardOpenPosition - _leftBoard->LocalPosition().x);
    for (const auto& paper : _papers) {
        const float x = paper->LocalPosition().x;
        Tween::MoveLocalX(paper, x < 0 ? x - way : x + way, Time).TiedTo(Object());
    }
    Tween::MoveLocalX(_leftBoard, _leftBoardOpenPosition, Time).TiedTo(Object());
    co_await Tween::MoveLocalX(_rightBoard, -_leftBoardOpenPosition, Time).TiedTo(Object());
    OnStageCompleted();
}

REGISTER_COMPONENT(MiniGames::mg_londoncriminals::Scripts::SwapItem);
REGISTER_COMPONENT(MiniGames::mg_londoncriminals::Scripts::Container);
REGISTER_COMPONENT(MiniGames::mg_londoncriminals::Scripts::SwapController);
REGISTER_COMPONENT(MgLondonCriminalsStage);
