#include "minigames/bed_to_itself/bed_to_itself.h"

#include "core/helpers.h"
#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

namespace {
constexpr float PAIR_WAIT_TIME = 0.5f, PROGRESSBAR_MOVE_TIME = 0.2f;
}

// ---- the state

void MgLastpageStage::Init() {
    if (_progressBar) _progressBar->Init(static_cast<int>(_objectsToClick.size()), PROGRESSBAR_MOVE_TIME);
}

bool MgLastpageStage::IsValid(const State& state) const {
    const auto isState = [](int object) { return object == 0 || object == 1; };
    const int open = state.CurrentOpenObjectIndex;
    return std::ranges::all_of(state.ObjectsState, isState) && open >= -1 &&
           open < static_cast<int>(_objectsToClick.size()) && (open == -1 || state.ObjectsState[open] == 0);
}

void MgLastpageStage::ShowState(const State& state) {
    ShowProgress(false);
    for (int i = static_cast<int>(_objectsToClick.size()) - 1; i >= 0; --i) {
        if (state.ObjectsState[i] == 1) continue;
        _objectsToClick[i]->OnPairFoundSteps().Undo();
        _objectsToClick[i]->ClickSteps().Undo();
    }
    for (int i = 0; i < static_cast<int>(_objectsToClick.size()); ++i) {
        MgLastpageObject& object = *_objectsToClick[i];
        const bool isFound = state.ObjectsState[i] == 1;
        object.SetInput(!isFound);
        if (!isFound) object.ResetSteps().Show();
        if (isFound || i == Picked()) object.ClickSteps().Show();
        if (isFound) object.OnPairFoundSteps().Show();  // may only add something to how it lies open
    }
}

void MgLastpageStage::ShowProgress(bool isAnimated) {
    if (_progressBar) _progressBar->SetProgress(static_cast<int>(_state.ObjectsState.size() - CountLeft()), isAnimated);
}

// ---- play

void MgLastpageStage::OnObjectClick(MgLastpageObject& clickedObj) { Press(IndexOf(_objectsToClick, &clickedObj)); }

Routine MgLastpageStage::ShowPicked(int object, bool isPicked) {
    const MgLastpageObject& clicked = *_objectsToClick[object];
    Helpers::PlayRandomEffectSoundFromArray(_clickAudios);
    co_await RunSteps(isPicked ? clicked.ClickSteps() : clicked.OnWrongPairFoundSteps());
    RaiseStateUpdateEvent();
}

Routine MgLastpageStage::Exchange(int first, int second) {
    Helpers::PlayRandomEffectSoundFromArray(_clickAudios);
    co_await RunSteps(_objectsToClick[second]->ClickSteps());
    co_await Seconds(PAIR_WAIT_TIME);
    const bool isPair = _objectsToClick[first]->IsCorrectPair(*_objectsToClick[second]);
    PlayIfSet(isPair ? _correctPairAudio : _wrongPairAudio);
    if (isPair) {
        for (const int object : {first, second}) {
            _state.ObjectsState[object] = 1;
            _objectsToClick[object]->SetInput(false);
        }
        ShowProgress(true);
    }
    RaiseStateUpdateEvent();
    const Steps verdict = isPair ? &MgLastpageObject::OnPairFoundSteps : &MgLastpageObject::OnWrongPairFoundSteps;
    const std::vector<int> both{first, second};
    co_await RunAll(both, verdict);
}

Routine MgLastpageStage::RunAll(const std::vector<int>& objects, Steps steps) {
    std::vector<RoutineHandle> runs;
    for (const int object : objects) runs.push_back(RunSteps((*_objectsToClick[object].*steps)()));
    for (const RoutineHandle& run : runs) co_await run;
}

// ---- reset and skip

Routine MgLastpageStage::CloseAll() {
    std::vector<int> open;
    for (int i = 0; i < static_cast<int>(_objectsToClick.size()); ++i)
        if (_state.ObjectsState[i] == 1 || i == Picked()) open.push_back(i);
    if (open.empty()) co_return;
    Helpers::PlayRandomEffectSoundFromArray(_clickAudios);
    co_await RunAll(open, &MgLastpageObject::ResetSteps);
}

// What lies open already stays as it is.
Routine MgLastpageStage::Skip(bool) {
    std::vector<int> left, closed;
    for (int i = 0; i < static_cast<int>(_objectsToClick.size()); ++i) {
        if (_state.ObjectsState[i] == 1) continue;
        left.push_back(i);
        if (i != Picked()) closed.push_back(i);
        _objectsToClick[i]->SetInput(false);
    }
    _state = {.ObjectsState = std::vector<int>(_objectsToClick.size(), 1)};
    RaiseStateUpdateEvent();
    Helpers::PlayRandomEffectSoundFromArray(_clickAudios);
    co_await RunAll(closed, &MgLastpageObject::ClickSteps);
    co_await Seconds(PAIR_WAIT_TIME);
    PlayIfSet(_correctPairAudio);
    co_await RunAll(left, &MgLastpageObject::OnPairFoundSteps);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgLastpageObject);
REGISTER_COMPONENT(MgLastpageStage);
