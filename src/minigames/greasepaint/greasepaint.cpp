#include "minigames/greasepaint/greasepaint.h"

#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

#include <algorithm>

namespace MG::Applymakeup {

namespace {
constexpr float SlideTime = 0.4f;
}

// ---- a tool

bool DragObjectApplymakeup::IsOnItsZone() const {
    const std::vector<DropZoneBase*> zones = Intersections();
    return std::ranges::find(zones, _dropZone.Get()) != zones.end();
}

void DragObjectApplymakeup::SetUsable(bool isUsable) const {
    for (auto* shape : Object().GetAllInChildren<Collider2D>(Search::WithInactive)) shape->SetEnabled(isUsable);
    TakePressesBelow(Object(), isUsable);
    for (const auto& image : _backImages) image->SetColor(isUsable ? Color{1, 1, 1, 1} : Color{0.2f, 0.2f, 0.2f, 1});
}

void DragObjectApplymakeup::SetDragged(bool isDragged) const {
    for (const auto& light : _lightsWhileDragging) FadeLight(light, isDragged, 0);
    for (const auto& hidden : _hidesWhileDragging) hidden->SetColor(hidden->GetColor().WithAlpha(isDragged ? 0 : 1));
}

void DragObjectApplymakeup::TakeUp() {
    _takenFrom = PlaceOf(Object());
    BaseDragNDrop::StartDrag(*this);
    Lift();
    SetDragged(true);
    PlayIfSet(_startDragSound);
}

void DragObjectApplymakeup::PutOnTable() {
    SetDragged(false);
    Lay();
    PutOn(Object(), _takenFrom);
    Sink(nullptr);
}

void DragObjectApplymakeup::PutBack() {
    if (!BaseDragNDrop::IsDragging(*this)) return;
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    PutOnTable();
}

void DragObjectApplymakeup::PlayEnd() const { PlayIfSet(_endDragSound); }

// ---- a drawer

void MmgApplymakeupDropDownMenu::OnCreated() {
    for (const auto& object : _movableObjects) _movableObjectsStartLocalPositions.push_back(object->LocalPosition());
    Place(0);  // what waits in it may cover it
}

void MmgApplymakeupDropDownMenu::OnDisabled() {
    _isOpened = false;
    Place(0);
}

void MmgApplymakeupDropDownMenu::OnPointerClick(const PointerEvent& event) {
    PointerEventsHandler::OnPointerClick(event);
    if (BaseDragNDrop::IsDragging()) return;  // the press has taken something out of it
    if (_isOpened) return Close();
    if (_currentOpenedDropDownMenu && _isCloseAnotherWhenThisOpens) _currentOpenedDropDownMenu->Close();
    _currentOpenedDropDownMenu = *this;
    Open();
}

void MmgApplymakeupDropDownMenu::SetOpened(bool isOpened) {
    _isOpened = isOpened;
    if (isOpened) Appear(_movableObjectsCanvasGroup);
    StartRoutine(Slide());
}

Routine MmgApplymakeupDropDownMenu::Slide() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    Place(SlideTime);
    co_await Seconds(SlideTime);
}

void MmgApplymakeupDropDownMenu::Place(float seconds) const {
    _movableObjectsCanvasGroup->SetBlocksRaycasts(_isOpened);
    _movableObjectsCanvasGroup->SetInteractable(_isOpened);
    for (std::size_t i = 0; i < _movableObjects.size(); ++i) {
        const float way = _isOpened ? _distance * static_cast<float>(i + 1) : 0;
        Tween::MoveLocal(_movableObjects[i], _movableObjectsStartLocalPositions[i] + Vec3{way, 0, 0}, seconds);
    }
}

// ---- the state

void MmgApplymakeupStage::Init() {
    for (const auto& tool : _dragObjectApplymakeups) {
        tool->SetStage(*this);
        tool->SetDragged(false);
    }
}

MmgApplymakeupState MmgApplymakeupStage::GetSolvedState() const {
    State state;
    for (const auto& tool : _dragObjectApplymakeups)
        state.ApplymakeupState.push_back(tool->IsRequiredForCompleteStage());
    return state;
}

void MmgApplymakeupStage::UpdateState(const State& state) {
    PutBack();
    _atWork.clear();
    for (std::size_t i = _dragObjectApplymakeups.size(); i-- > 0;)
        if (!state.ApplymakeupState[i]) _dragObjectApplymakeups[i]->CorrectDropSteps().Undo();
    for (std::size_t i = 0; i < _dragObjectApplymakeups.size(); ++i)
        if (state.ApplymakeupState[i]) _dragObjectApplymakeups[i]->CorrectDropSteps().Show();
    ShowUsable();
}

bool MmgApplymakeupStage::CheckWin() {
    return std::ranges::all_of(_dragObjectApplymakeups, [this](const auto& tool) {
        return !tool->IsRequiredForCompleteStage() || IsDragObjectComplete(*tool);
    });
}

bool MmgApplymakeupStage::IsDragObjectComplete(const DragObjectApplymakeup& tool) const {
    return _state.ApplymakeupState[IndexOf(_dragObjectApplymakeups, &tool)];
}

bool MmgApplymakeupStage::IsDragObjectBlocked(const DragObjectApplymakeup& tool) const {
    return std::ranges::any_of(_dragObjectApplymakeups, [&](const auto& other) {
        return !IsDragObjectComplete(*other) && IndexOf(other->BlockDragObject(), &tool) != -1;
    });
}

void MmgApplymakeupStage::SetDragDropEventDone(const DragObjectApplymakeup& tool, bool isDone) {
    _state.ApplymakeupState[IndexOf(_dragObjectApplymakeups, &tool)] = isDone;
}

bool MmgApplymakeupStage::IsUsable(const DragObjectApplymakeup& tool) const {
    const bool isAtWork = std::ranges::find(_atWork, &tool) != _atWork.end();
    return !isAtWork && !IsDragObjectComplete(tool) && !IsDragObjectBlocked(tool);
}

void MmgApplymakeupStage::ShowUsable() const {
    for (const auto& tool : _dragObjectApplymakeups) tool->SetUsable(IsUsable(*tool));
}

// ---- play

void MmgApplymakeupStage::Take(SlotPiece& piece) {
    if (!IsUnderWay() || BaseDragNDrop::IsDragging()) return;
    auto& tool = static_cast<DragObjectApplymakeup&>(piece);
    if (IsUsable(tool)) tool.TakeUp();  // a word on it may still take the press
}

// Tools always go back to the table. What they did stays on the face.
void MmgApplymakeupStage::Drop(SlotPiece& piece) {
    auto& tool = static_cast<DragObjectApplymakeup&>(piece);
    const bool isRight = tool.IsOnItsZone();
    tool.PutOnTable();
    tool.PlayEnd();
    if (isRight)
        PlayOpen(Apply(tool));
    else
        RunSteps(tool.WrongDropSteps());
}

void MmgApplymakeupStage::PutBack() {
    for (const auto& tool : _dragObjectApplymakeups) tool->PutBack();
}

// What it undoes goes first, one after another.
Routine MmgApplymakeupStage::Apply(DragObjectApplymakeup& tool) {
    _atWork.push_back(&tool);
    tool.SetUsable(false);
    for (const auto& other : tool.Undoes())
        if (IsDragObjectComplete(*other)) co_await RunSteps(other->ResetSteps());
    co_await RunSteps(tool.CorrectDropSteps());
    std::erase(_atWork, &tool);
    SetDragDropEventDone(tool, true);
    for (const auto& other : tool.Undoes()) SetDragDropEventDone(*other, false);
    ShowUsable();
    RaiseStateUpdateEvent();
}

// ---- a reset

void MmgApplymakeupStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!isVisible)
        onComplete = [this, next = std::move(onComplete)] { Executor::Execute(_resetSteps, Object(), next); };
    Base::SetVisibleForReset(isVisible, std::move(onComplete));
}

}  // namespace MG::Applymakeup

REGISTER_COMPONENT(MG::Applymakeup::DropZoneApplymakeup);
REGISTER_COMPONENT(MG::Applymakeup::DragObjectApplymakeup);
REGISTER_COMPONENT(MG::Applymakeup::MmgApplymakeupDropDownMenu);
REGISTER_COMPONENT(MG::Applymakeup::MmgApplymakeupStage);
