#include "minigames/smugglers/smugglers.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"

// ---- the state

void MgLondonCriminalsStage::Init() {
    Landing::Init();
    for (const auto& note : {_horizontalNote, _verticalNote})
        note->OnMouseClick.Add(this, &MgLondonCriminalsStage::ShowNote);
    _openNote->OnClosed.Add(this, &MgLondonCriminalsStage::PutNoteAway);
}

void MgLondonCriminalsStage::ShowState(const State& state) {
    const float way = CheckWin() && !IsUnderWay() ? _openBy : 0;  // after a skip they still have to open
    _leftBoard->SetLocalPosition({-way, 0, 0});
    _rightBoard->SetLocalPosition({way, 0, 0});
    Landing::ShowState(state);
    for (const auto& paper : _papers) paper->SetActive(way == 0);
    if (way == 0) ShowNotes(state.HasNoteOpen);
}

std::optional<Routine> MgLondonCriminalsStage::JourneyTo(const State& state) {
    for (BigView* paper : Object().GetAllInChildren<BigView>()) paper->Close();
    return Landing::JourneyTo(state);
}

// ---- papers

void MgLondonCriminalsStage::ShowNote(PointerEventsHandler&) {
    _openNote->Open();
    if (_state.HasNoteOpen) return;
    _state.HasNoteOpen = true;
    RaiseStateUpdateEvent();
}

void MgLondonCriminalsStage::ShowNotes(bool isRead) {
    _horizontalNote->Object().SetActive(!isRead);
    _verticalNote->Object().SetActive(isRead);
}

// ---- the end

// What hangs on the doors goes along, and so does what lies in their way.
Routine MgLondonCriminalsStage::MoveBoards() {
    const InputLock::Token lock = InputLock::Get().Take(&_openBy);
    const auto slide = [this](SceneObject& thing, bool isLeft) {
        const float x = thing.LocalPosition().x + (isLeft ? -_openBy : _openBy);
        return Tween::MoveLocalX(thing, x, 0.8f).TiedTo(Object());
    };
    for (const auto& item : Pieces()) slide(item->Object(), item->Object().LocalPosition().x < 0);
    for (const auto& paper : _papers) slide(*paper, paper->LocalPosition().x < 0);
    slide(*_leftBoard, true);
    co_await slide(*_rightBoard, false);
    co_await Seconds(1.2f);  // to look inside
    OnStageCompleted();
}

REGISTER_COMPONENT(MgLondonCriminalsStage);
