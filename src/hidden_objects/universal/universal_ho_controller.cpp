#include "hidden_objects/universal/universal_ho_controller.h"

#include "core/analytics.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "hidden_objects/universal/universal_ho_stage.h"
#include "interface/interface_controller.h"
#include "scenes/actions/hint_way.h"
#include "scenes/zone_controller_base.h"

#include <numeric>

// ---- once

void UniversalHOController::InitHO() {
    if (std::exchange(_isInited, true)) return;
    _hOName = _name;
    if (std::erase(_stages, nullptr) > 0) Report::Error(Object().Path() + " lists stages that aren't there");
    for (const auto& stage : _stages) stage->ForgetWhatIsMissing();
    StateLoad();
    for (const auto& stage : _stages) stage->InitStageBase(*this);
    childZonesOfScene = IsWholeScene() ? HOManager::AddAndInitAndReturnWithounParentHOZones()
                                       : HOManager::AddAndInitAndReturnWithounParentHOZonesMiniHO(Object());
    if (IsWholeScene()) return _wholeScene.Init(*this);
    if (auto* closeUp = Object().GetInParents<ZoneControllerBase>(Search::WithInactive))
        closeUp->OnPreClose().Add(this, &UniversalHOController::CloseHO);
}

// What was saved of a scene that had fewer stages begins anew in the others.
void UniversalHOController::StateLoad() {
    const bool isSaved = PlayerInfo::IsStory() && SaverAdapter::HasKey(_hOName);
    if (isSaved)
        for (const std::string& problem : FromJson(SaverAdapter::GetString(_hOName), _state))
            Report::Warning("what was saved of " + _hOName + ": " + problem);
    auto& states = _state.SerializedStagesState;
    states.resize(_stages.size());
    for (std::size_t i = 0; i < _stages.size(); ++i) {
        if (states[i].empty()) states[i] = _stages[i]->GetSerializedDefaultState();
        _stages[i]->SetSerializedState(states[i]);
    }
    if (!isSaved) StateSave();
}

void UniversalHOController::StateSave() const {
    if (!PlayerInfo::IsStory()) return;
    SaverAdapter::SetString(_hOName, ToJson(_state));
    SaverAdapter::Save();
}

// ---- each time the player comes

bool UniversalHOController::IsHOComplete() const { return WinObject && PlayerInfo::IsEventDone(*WinObject); }

void UniversalHOController::StartHO() {
    if (!HOManager::IsComplete()) return Report::Error(Object().Path() + " can't be played without its panels");
    if (IsHOComplete()) {
        if (IsWholeScene()) InterfaceController::ShowPanelRequest("inventoryPanel");  // the bar may not be there yet
        return;
    }
    if (IsWholeScene()) {
        Analytics::ReportOnly("StartProgression", {{"name", _hOName}});
        _wholeScene.Begin(_isBlockMapLocations);
    } else {
        HOManager::SetCurrentHO(this);
    }
    if (GetCurrentStage() && GetCurrentStage()->IsWin()) GetCurrentStage()->LoadWinEffects();  // it was left on the way
    _currentStage = 0;
    while (GetCurrentStage() && GetCurrentStage()->IsWin()) ++_currentStage;
    if (AUniversalHOStageBase* stage = GetCurrentStage())
        stage->StartStageBase();
    else
        HOManager::Win();  // everything was done, but the player never saw the end
}

void UniversalHOController::CloseHO() {
    if (HOManager::CurrentHO() != this) return;
    if (AUniversalHOStageBase* stage = GetCurrentStage()) stage->Close();
    if (HOManager::IsComplete()) HOManager::Instance->MiniTaskPanel->Hide();
    if (IsWholeScene()) return _wholeScene.Close(_isStopAllVoicesOnHOClose);
    HOManager::SetCurrentHO(nullptr);
    if (_isStopAllVoicesOnHOClose) AudioSystem::StopAllVoices(false);
}

void UniversalHOController::OnDisabled() {
    CloseHO();
    _wholeScene.OpenWays();
    _leavingStage.Release();
    _isLeavingStage = false;
}

// ---- from stage to stage

AUniversalHOStageBase* UniversalHOController::GetCurrentStage() const {
    const bool isOne = _currentStage >= 0 && _currentStage < static_cast<int>(_stages.size());
    return isOne ? _stages[_currentStage].Get() : nullptr;
}

void UniversalHOController::SaveCurrentStage() {
    if (!GetCurrentStage()) return;
    _state.SerializedStagesState[_currentStage] = GetCurrentStage()->GetSerializedCurrentState();
    StateSave();
}

// Whoever asks while a stage is being left has nothing to add, and nobody sees a win while the close-up is shut.
void UniversalHOController::CheckIsCurrentStageWin() {
    const bool isPlayed = HOManager::CurrentHO() == this && !_isLeavingStage;
    if (isPlayed && GetCurrentStage() && GetCurrentStage()->IsWin()) GoToNextStage();
}

void UniversalHOController::GoToNextStage() {
    _isLeavingStage = true;
    _leavingStage = InputLock::Get().Take(this);
    if (GetCurrentStage() == _stages.back().Get()) PreWin();
    GetCurrentStage()->WinStageBase([this] {
        _isLeavingStage = false;
        _leavingStage.Release();
        ++_currentStage;
        if (AUniversalHOStageBase* next = GetCurrentStage())
            next->StartStageBase();
        else
            HOManager::Win();
    });
}

// ---- the end

void UniversalHOController::PreWin() {
    if (IsWholeScene()) _wholeScene.PreWin();
}

void UniversalHOController::Win() {
    if (IsWholeScene()) _wholeScene.UnlockReplay();
    if (IsWholeScene() && !PlayerInfo::IsStory()) {
        _wholeScene.ShowTimes();
    } else {
        if (WinType == HOWINTYPE::WithoutDialogWindow) InterfaceController::ShowPanelRequest("inventoryPanel");
        HOControllerBase::Win();
    }
    CloseHO();
}

void UniversalHOController::PressWinOkButton() {
    HOControllerBase::PressWinOkButton();
    if (IsWholeScene()) _wholeScene.HasConfirmed();
}

// ---- what concerns the stage that is played

void UniversalHOController::UpdateInputs() {
    if (AUniversalHOStageBase* stage = GetCurrentStage()) stage->UpdateInputs();
}

void UniversalHOController::UpdateLockedTaskIndication() {
    if (AUniversalHOStageBase* stage = GetCurrentStage()) stage->UpdateLockedTaskIndication();
}

void UniversalHOController::CheckFastItemFoundHOAchievements() const {
    if (IsWholeScene()) _wholeScene.FindQuickly();
}

HOHint UniversalHOController::GetHintInfo() {
    if (IsWholeScene()) _wholeScene.AskForHint();
    return GetCurrentStage() && !_isLeavingStage ? GetCurrentStage()->GetHintAction() : HOHint();
}

int UniversalHOController::Sum(int (AUniversalHOStageBase::*value)() const) const {
    return std::accumulate(_stages.begin(), _stages.end(), 0,
                           [value](int sum, const auto& stage) { return sum + (stage.Get()->*value)(); });
}

int UniversalHOController::GetTotalValueForCounter(bool isForOnlyCurrentStage) const {
    if (!isForOnlyCurrentStage) return Sum(&AUniversalHOStageBase::GetTotalValueForCounter);
    return GetCurrentStage() ? GetCurrentStage()->GetTotalValueForCounter() : 0;
}

int UniversalHOController::GetCurrentValueForCounter(bool isForOnlyCurrentStage) const {
    if (!isForOnlyCurrentStage) return Sum(&AUniversalHOStageBase::GetCurrentValueForCounter);
    return GetCurrentStage() ? GetCurrentStage()->GetCurrentValueForCounter() : 0;
}

int UniversalHOController::GetTotalCorrectClicksCount() const {
    return Sum(&AUniversalHOStageBase::GetTotalCorrectClicksCount);
}
int UniversalHOController::GetCurrentCorrectClicksCount() const {
    return Sum(&AUniversalHOStageBase::GetCurrentCorrectClicksCount);
}

// ---- hints from outside

std::string UniversalHOController::GetName() {
    return IsWholeScene() ? SceneTransition::CurrentSceneName() : Object().Name();
}

bool UniversalHOController::IsHintable() {
    const bool isReached = IsWholeScene() || HintWay(Object()).IsOpen(HintWay::Item::Complete);
    const bool canGoOn = IsWholeScene() || !GetCurrentStage() || GetCurrentStage()->CanGoOn();
    return isReached && Object().IsActive() && !IsHOComplete() && canGoOn;
}

std::vector<SceneObject*> UniversalHOController::GetHintTarget(bool& isResetHint) {
    isResetHint = false;
    const HintWay way(Object());
    if (!IsWholeScene() && way.Zone()) return way.NextThing(HintWay::Item::Found);
    Report::Warning("UniversalHOController: " + (IsWholeScene()
                                                     ? "something went wrong"
                                                     : GetName() + " has no root and is inactive in hierarchy"));
    return {};
}

REGISTER_COMPONENT(UniversalHOController);
