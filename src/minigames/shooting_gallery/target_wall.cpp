#include "minigames/shooting_gallery/target_wall.h"

#include "engine/reflection/register.h"
#include "kits/presses.h"
#include "scenes/actions/executor.h"

void MgMarksmanshipFirstStage::Init() {
    for (const auto& crack : _setCracks) crack->LeaveTarget();
    for (const auto& bomb : _setBombs) bomb->Reset();  // there may be more than are needed
    _presses = TellNumbers(_setTargets, &MgMarksmenshipTarget::OnMouseClick,
                           [this](int target) { Press(*_setTargets[target]); });
}

bool MgMarksmanshipFirstStage::IsValid(const State& state) const {
    return state.lastPassedCrack >= 0 && state.lastPassedCrack <= _crackCount;
}

void MgMarksmanshipFirstStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(_setCracks.size()); ++i) ShowCrack(i, i < state.lastPassedCrack);
    _strikes.resize(_bombStepsContainers.size());
    for (int i = 0; i < static_cast<int>(_bombStepsContainers.size()); ++i) ShowStrike(i, i < state.lastPassedCrack);
}

// Its steps may still run.
void MgMarksmanshipFirstStage::ShowStrike(int index, bool hasHappened) {
    _strikes[index].Stop();
    const StepList& steps = _bombStepsContainers[index].Steps;
    hasHappened ? steps.Show() : steps.Undo();
}

void MgMarksmanshipFirstStage::ShowCrack(int index, bool isOpen) {
    if (index < static_cast<int>(_setBombs.size())) {  // no hit costs a shot that isn't there
        if (isOpen)
            _setBombs[index]->SetEmpty();
        else
            _setBombs[index]->Reset();
    }
    _setCracks[index]->Object().SetActive(isOpen);
}

// ---- shooting

bool MgMarksmanshipFirstStage::IsNext(const Component& target) const {
    return static_cast<const MgMarksmenshipTarget&>(target).IsCorrect();
}

// Nobody waits for the steps: the next shot may follow at once.
Routine MgMarksmanshipFirstStage::DoNext(const Component&) {
    const int next = _state.lastPassedCrack++;
    RunSteps(_correctActionSteps);
    _strikes[next] = Executor::Execute(_bombStepsContainers[next].Steps);
    ShowCrack(next, true);
    RaiseStateUpdateEvent();
    co_return;
}

Routine MgMarksmanshipFirstStage::Miss(const Component&) {
    if (_state.lastPassedCrack == 0) co_return;
    RunSteps(_wrongActionSteps);
    ShowCrack(--_state.lastPassedCrack, false);
    ShowStrike(_state.lastPassedCrack, false);
    RaiseStateUpdateEvent();
}

Routine MgMarksmanshipFirstStage::Skip(bool) {
    _state.lastPassedCrack = _crackCount;
    UpdateState(_state);
    RaiseStateUpdateEvent();
    co_await Seconds(1);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgMarksmanshipFirstStage);
