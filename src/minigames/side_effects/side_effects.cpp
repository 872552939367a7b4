#include "minigames/side_effects/side_effects.h"

#include "engine/animation/animator.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "interface/mg_panel_controller.h"
#include "kits/drag_object.h"
#include "kits/places.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_enable_event.h"

#include <algorithm>

// ---- the state

static bool AreStepsRunning() { return Executor::Instance && Executor::Instance->IsExecuteInProgress(); }

void MgAntidotepreparationPotionStage::Init() {
    for (int trigger = 0; trigger < static_cast<int>(_rightOrder.size()); ++trigger) {
        _startState.push_back(_rightOrder[trigger]->Object().IsActive());
        Follow<ClickZone>(trigger);
        Follow<DropZone>(trigger);
        Follow<EnableZone>(trigger);
    }
}

template <class Zone>
void MgAntidotepreparationPotionStage::Follow(int trigger) {
    if (auto* zone = dynamic_cast<Zone*>(_rightOrder[trigger].Get()))
        _hears.push_back(zone->OnSaveEvent.Listen([this, trigger](Zone&) { OnEventDone(trigger); }));
}

// Clips can't be undone step by step, so the stage's own animator has to play them.
void MgAntidotepreparationPotionStage::UpdateState(const State& state) {
    _isShownMeanwhile = AreStepsRunning();
    for (std::size_t i = 0; i < _rightOrder.size(); ++i) _rightOrder[i]->Object().SetActive(_startState[i]);
    if (auto* animator = Object().Get<Animator>()) animator->ResetToDefaults();
    for (std::size_t i = 0; i < _rightOrder.size(); ++i)
        if (state.Events[i]) _rightOrder[i]->ActionSteps().Show();
    for (std::size_t i = _rightOrder.size(); i-- > 0;)
        if (!state.Events[i]) _rightOrder[i]->ActionSteps().Undo();
}

bool MgAntidotepreparationPotionStage::CheckWin() {
    return std::ranges::find(_state.Events, false) == _state.Events.end();
}

bool MgAntidotepreparationPotionStage::IsLost() {
    const auto gap = std::ranges::find(_state.Events, false) - _state.Events.begin();
    const int last = static_cast<int>(_rightOrder.size()) - 1;
    for (int i = static_cast<int>(gap); i <= last; ++i) {
        const bool needsAllBefore =
            _resetOnWrongAction || i == last || IndexOf(_eventsAfterShouldCheck, _rightOrder[i].Get()) != -1;
        if (_state.Events[i] && needsAllBefore) return true;
    }
    return false;
}

// ---- play

// Their steps run by themselves. A reset or a skip waits for them.
bool MgAntidotepreparationPotionStage::IsBusy() const { return Base::IsBusy() || AreStepsRunning(); }

// What is on from the start happens as soon as the player has a say, and once more after a reset.
Routine MgAntidotepreparationPotionStage::Run() {
    const struct Rest {
        const MgAntidotepreparationPotionStage& stage;
        ~Rest() { stage.SwitchEnableZones(false); }
    } afterwards{*this};
    auto* panel = dynamic_cast<MGPanelController*>(InterfaceController::GetPanel("mgPanel"));
    if (panel && !_mgStageInfo.empty()) panel->SetMgInfo(_mgStageInfo);
    SwitchEnableZones(true);
    co_await Until([] { return false; });
}

void MgAntidotepreparationPotionStage::SwitchEnableZones(bool isOn) const {
    for (std::size_t i = 0; i < _rightOrder.size(); ++i)
        if (auto* zone = dynamic_cast<EnableZone*>(_rightOrder[i].Get())) zone->SetEnabled(isOn && !_state.Events[i]);
}

void MgAntidotepreparationPotionStage::OnEventDone(int trigger) {
    if (!IsUnderWay()) return;
    _state.Events[trigger] = true;
    if (_isShownMeanwhile) _rightOrder[trigger]->ActionSteps().Show();
    RaiseStateUpdateEvent();
    if (!IsLost())
        CompleteIfWon();
    else if (!Base::IsBusy())
        Play(OthersEnd());
}

// What was done before it may only take longer, and then nothing is wrong.
Routine MgAntidotepreparationPotionStage::OthersEnd() {
    co_await Until([] { return !AreStepsRunning(); });
}

void MgAntidotepreparationPotionStage::Judge() {
    if (IsLost()) OnStageFailed();
}

void MgAntidotepreparationPotionStage::Complete() {
    if (_winEvent) _winEvent->SetActive(true);
    Base::Complete();
}

void MgAntidotepreparationPotionStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        Base::SetVisibleForReset(true, std::move(onComplete));
    else
        StartRoutine(Lose(std::move(onComplete)));
}

// Whoever leaves before the steps have ended finds the board as it is when he comes back.
Routine MgAntidotepreparationPotionStage::Lose(Callback onComplete) {
    co_await RunSteps(_loseSteps);
    Base::SetVisibleForReset(false, std::move(onComplete));
}

// What is left happens as if the player had done it.
Routine MgAntidotepreparationPotionStage::Skip(bool /*isChained*/) {
    for (std::size_t i = 0; i < _rightOrder.size(); ++i)
        if (!_state.Events[i]) co_await _rightOrder[i]->ActionSteps().Run(_rightOrder[i]->Object());
    _state.Events.assign(_rightOrder.size(), true);
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

// ---- the manager

void MgPotions::OnEnabled() {
    _stageControllers = _stages;
    _needBlockMapLocations = _blockMap;
    MgStagedManager::OnEnabled();
}

void MgPotions::LoadGame() {
    ShowPresentStage();
    MgStagedManager::LoadGame();
}

void MgPotions::GoToNextStage() {
    MgStagedManager::GoToNextStage();
    ShowPresentStage();
}

void MgPotions::ShowPresentStage() const {
    const SceneObject& present = MgStagedManager::_stages.Current().Object();
    for (const auto& stage : StageControllers()) stage->Object().SetActive(&stage->Object() == &present);
}

REGISTER_COMPONENT(MgAntidotepreparationPotionStage);
REGISTER_COMPONENT(MgPotions);
