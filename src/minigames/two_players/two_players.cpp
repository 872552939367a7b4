#include "minigames/two_players/two_players.h"

#include "engine/animation/tween.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/sounds.h"
#include "kits/touching.h"
#include "scenes/actions/executor.h"

#include <algorithm>

namespace MG::Studylegends {

// ---- a place and its piece

void PuzzleCell::SetState(bool isComplete) {
    _state = isComplete;
    _piece->GoHome();
    _piece->Show(!isComplete);
    Tween::Fade(_image, isComplete ? 1 : 0, 0);
}

void PuzzleCell::Fill() {
    SetState(true);
    OnComplete();
}

Routine PuzzleCell::Skip() {
    _state = true;
    _piece->Hide();
    Tween::Fade(_image, 1, 0.3f).TiedTo(Object());
    co_return;
}

void PuzzleCell::SetPieceInput(bool isOpen) { _piece->SetInput(isOpen); }

void PuzzlePiece::OnPointerDown(const PointerEvent& event) {
    if (BaseDragNDrop::IsDragging()) return;
    PlayIfSet(_startDragSound);
    _isCarried = true;
    DragObjectBase::OnPointerDown(event);
}

void PuzzlePiece::GoHome() {
    if (!std::exchange(_isCarried, false)) return;
    if (_currentLayer) Object().SetParent(_currentLayer.Get());
    Object().SetLocalPosition(_startPosition);
}

void PuzzlePiece::CheckBehavior() {
    PlayIfSet(_dropSound);
    const bool isThere = IsOfUseHere();
    GoHome();
    if (isThere) _dropZone->Fill();
}

bool PuzzlePiece::IsOfUseHere() {
    const std::vector<DropZoneBase*> touched = Intersections();
    return std::ranges::find(touched, _dropZone.Get()) != touched.end();
}

void PuzzlePiece::OnDisabled() { GoHome(); }

void PuzzlePiece::Show(bool isThere) {
    Tween::Fade(CanvasGroup::Of(Object()), 1, 0);
    Object().SetActive(isThere);
}

void PuzzlePiece::SetInput(bool isOpen) { AreaOf(Object()).SetEnabled(isOpen); }

void PuzzlePiece::Hide() { Tween::Fade(CanvasGroup::Of(Object()), 0, 0.3f).TiedTo(Object()); }

// ---- a button

void Button::SetState(bool isComplete) {
    if (_state == isComplete) return;
    _running.Stop();
    _state = isComplete;
    if (isComplete)
        _steps.Show();
    else
        _steps.Undo();
}

Routine Button::Skip() {
    if (!std::exchange(_state, true)) _running = Executor::Execute(_steps, Object());
    co_await _running;
}

void Button::OnPointerClick(const PointerEvent&) {
    if (_state) return;
    _state = true;
    _running = Executor::Execute(_steps, Object(), [self = Ref<Button>(*this)] {
        if (self) self->OnComplete();
    });
}

// ---- what is made of others

namespace {

// Some objects may only stand among them.
List<ICondition*> ConditionsOf(const List<Ref<SceneObject>>& objects) {
    List<ICondition*> conditions;
    for (const auto& object : objects)
        if (auto* condition = object->Get<ICondition>()) conditions.push_back(condition);
    return conditions;
}

}  // namespace

void PuzzleMap::Init() {
    _dependencies = ConditionsOf(_dependenciesObject);
    for (ICondition* dependency : _dependencies) {
        dependency->Init();
        dependency->OnComplete.Add(this, &PuzzleMap::TryEndEvent);
    }
}

// What it is made of isn't saved by itself: it is as complete as the whole.
void PuzzleMap::SetState(bool isComplete) {
    for (ICondition* dependency : _dependencies) dependency->SetState(isComplete);
    if (_state == isComplete) return;
    _running.Stop();
    _state = isComplete;
    if (!isComplete) _steps.Undo();
    (isComplete ? _steps : _resetSteps).Show();
}

void PuzzleMap::TryEndEvent() {
    if (_state || !std::ranges::all_of(_dependencies, &ICondition::State)) return;
    _state = true;
    _running = Executor::Execute(_steps, Object(), [self = Ref<PuzzleMap>(*this)] {
        if (self) self->OnComplete();
    });
}

Routine PuzzleMap::Skip() {
    for (ICondition* dependency : _dependencies) co_await dependency->Skip();
    if (!std::exchange(_state, true)) _running = Executor::Execute(_steps, Object());
    co_await _running;
}

// ---- the stage

void StudylegendsController::Init() {
    _cells = ConditionsOf(_cellsObjects);
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i) {
        _cells[i]->Init();
        _hears.push_back(_cells[i]->OnComplete.Listen([this, i] { TryEndEvent(i); }));
    }
}

Routine StudylegendsController::Run() {
    for (ICondition* condition : _cells)
        if (auto* cell = dynamic_cast<PuzzleCell*>(condition)) cell->SetPieceInput(true);
    co_return;
}

// What a map has of its pieces so far isn't in the state, and stays.
void StudylegendsController::PutBack() {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (PuzzlePiece* piece : Object().GetAllInChildren<PuzzlePiece>()) piece->GoHome();
}

void StudylegendsController::UpdateState(const LegendsState& state) {
    PutBack();
    for (std::size_t i = 0; i < _cells.size(); ++i) _cells[i]->SetState(state.Cells[i]);
}

bool StudylegendsController::CheckWin() { return std::ranges::all_of(_cells, &ICondition::State); }

void StudylegendsController::TryEndEvent(int condition) {
    _state.Cells[condition] = true;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine StudylegendsController::Skip(bool) {
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        if (_state.Cells[i]) continue;
        _state.Cells[i] = true;
        co_await _cells[i]->Skip();
    }
    RaiseStateUpdateEvent();
    co_await Seconds(_waitBeforeNextStageAfterSkip);
    co_await NextFrame();
    CompleteIfWon();
}

}  // namespace MG::Studylegends

REGISTER_COMPONENT(MG::Studylegends::PuzzleCell);
REGISTER_COMPONENT(MG::Studylegends::PuzzlePiece);
REGISTER_COMPONENT(MG::Studylegends::Button);
REGISTER_COMPONENT(MG::Studylegends::PuzzleMap);
REGISTER_COMPONENT(MG::Studylegends::StudylegendsController);
