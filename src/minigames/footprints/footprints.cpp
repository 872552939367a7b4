#include "minigames/footprints/footprints.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "scenes/actions/executor.h"

#include <set>

void PuzzlePendryarchive::Init() {
    PuzzleImage::Init();
    _holder = Object().Parent();
    Object().SetActive(true);  // its holder says whether it is seen
}

void PuzzlePendryarchive::ShowOnPaper(bool isThere) {
    _holder->SetActive(!isThere);
    for (const auto& object : _objectsOnPaper) object->SetActive(isThere);
}

void PuzzlePendryarchive::LeaveHolder() {
    if (Object().IsWithin(*_holder)) Object().SetParent(_holder->Parent());
    _holder->SetActive(false);
}

void PuzzlePendryarchive::CheckBehavior() {
    _holder->SetActive(true);
    PuzzleImage::CheckBehavior();
}

// ---- the state

void MmgPendryarchive::Init() {
    for (const auto& paper : _papers) {
        _homes.push_back(PlaceOf(paper->Object()));
        for (const auto& puzzle : paper->Puzzles()) {
            puzzle->Init();
            _pieces.push_back(puzzle);
            _paperOf.push_back(paper);
        }
    }
    for (const auto& stranger : _strangers) {
        stranger->Init();
        _pieces.push_back(stranger);
        _paperOf.push_back(_papers.front());
    }
    Base::Init();
}

int MmgPendryarchive::LevelOf(int piece) const {
    const bool isStranger = piece >= static_cast<int>(_pieces.size() - _strangers.size());
    return isStranger ? static_cast<int>(_papers.size()) + 1 : IndexOf(_papers, _paperOf[piece].Get());
}

bool MmgPendryarchive::IsValid(const State& state) const {
    if (state.CurrentLevel < 0 || state.CurrentLevel > static_cast<int>(_papers.size())) return false;
    std::set<int> missing;
    if (state.CurrentLevel < static_cast<int>(_papers.size()))
        for (const auto& puzzle : _papers[state.CurrentLevel]->Puzzles()) missing.insert(puzzle->Id());
    for (const int id : state.State)
        if (missing.erase(id) == 0) return false;
    return state.State.empty() || !missing.empty();
}

bool MmgPendryarchive::IsPlaced(int piece) const {
    const int level = LevelOf(piece);
    return level < _state.CurrentLevel ||
           (level == _state.CurrentLevel && IndexOf(_state.State, _pieces[piece]->Id()) != -1);
}

void MmgPendryarchive::SetPlaced(int piece, bool) {
    _state.State.push_back(_pieces[piece]->Id());
    if (_state.State.size() < _paperOf[piece]->Puzzles().size()) return;
    ++_state.CurrentLevel;
    _state.State.clear();
}

// The last sheet stays, since it is what has been won, unless its steps take it away.
void MmgPendryarchive::UpdateState(const State& state) {
    const int top = std::min(state.CurrentLevel, static_cast<int>(_papers.size()) - 1);
    for (int i = 0; i < static_cast<int>(_papers.size()); ++i) {
        PutOn(_papers[i]->Object(), _homes[i]);
        _papers[i]->Object().SetActive(i >= top);
    }
    for (int i = static_cast<int>(_papers.size()) - 1; i >= state.CurrentLevel; --i) _papers[i]->Steps().Undo();
    for (int i = 0; i < state.CurrentLevel; ++i) _papers[i]->Steps().Show();
    Base::UpdateState(state);
}

// ---- play

void MmgPendryarchive::Show(PuzzlePendryarchive& piece, int slot) {
    piece.ShowOnPaper(slot != -1);
    if (slot == -1) Base::Show(piece, slot);
}

void MmgPendryarchive::OnTaken(PuzzlePendryarchive& piece) {
    PlayIfSet(_startDragAudio);
    piece.LeaveHolder();
}

Routine MmgPendryarchive::Settle(PuzzlePendryarchive& piece, int slot) {
    if (slot == -1) co_return co_await Base::Settle(piece, slot);
    PlayIfSet(_rightDropAudio);
    Show(piece, slot);
    if (LevelOf(slot) == _state.CurrentLevel) co_return;
    co_await RunSteps(_paperOf[slot]->Steps());
}

// All that is still to be told is told, sheet by sheet.
Routine MmgPendryarchive::Skip(bool) {
    StepList steps;
    for (int level = _state.CurrentLevel; level < static_cast<int>(_papers.size()); ++level) {
        for (const auto& puzzle : _papers[level]->Puzzles()) puzzle->ShowOnPaper(true);
        const StepList own = _papers[level]->Steps();
        steps.insert(steps.end(), own.begin(), own.end());
    }
    _state = {.CurrentLevel = static_cast<int>(_papers.size())};
    RaiseStateUpdateEvent();
    co_await Executor::Execute(steps, Object());
    CompleteIfWon();
}

void MmgPendryarchive::OnReset() {
    if (const auto* own = Object().Get<ActionList>()) Executor::Execute(own->ActionSteps(), Object());
}

REGISTER_COMPONENT(PuzzlePendryarchive);
REGISTER_COMPONENT(PaperPendryarchive);
REGISTER_COMPONENT(MmgPendryarchive);
