#include "hidden_objects/classic/ho_controller.h"

#include "core/analytics.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/interface_controller.h"
#include "interface/obel_get_money_manager.h"

// ---- the beginning

void HOController::OnStarted() {
    if (!HOManager::IsComplete()) return Report::Error(Object().Path() + " can't be played without its panels");
    _sceneName = SceneTransition::CurrentSceneName();
    _hOName = Object().GetScene().Name();
    Analytics::ReportOnly("StartProgression", {{"name", _hOName}});

    childZonesOfScene = HOManager::AddAndInitAndReturnWithounParentHOZones();
    InitStages(HOStages);
    _wholeScene.Init(*this);
    if (IsHOActive()) return Begin();
    ShowWhatWasDone();
    InterfaceController::ShowPanelRequest("inventoryPanel");  // the bar may not be there yet
    if (PlayerInfo::Instance) PlayerInfo::Instance->OnEventSaved.Add(this, &HOController::BeginInTime);
}

// What has to be done before may lie in the scene itself, as a lamp to be lit.
void HOController::BeginInTime(const std::string&) {
    if (_currentStage < 0 && IsActiveAndEnabled() && IsHOActive()) Begin();
}

bool HOController::IsHOActive() const {
    const auto isDone = [&](const SceneObject& event) { return PlayerInfo::IsEventDone(_sceneName, event.Name()); };
    for (const auto& event : EventsBeforeStartHO)
        if (event && !isDone(*event)) return false;
    return WinObject && !isDone(*WinObject);
}

void HOController::Begin() {
    _wholeScene.Begin(isBlockMapLocations);
    PlayFirstOpenStage();
    for (std::size_t later = _currentStage + 1; later < HOStages.size(); ++later)
        HOStages[later]->CompletePreviousTasks(false);
}

// ---- the end

void HOController::Win() {
    _wholeScene.UnlockReplay();
    ObelGetMoneyManager::CheckHOMissClickCount(_hOName);
    if (PlayerInfo::IsStory())
        HOControllerBase::Win();
    else
        _wholeScene.ShowTimes();
    OnHOClose();
}

void HOController::PressWinOkButton() {
    InterfaceController::ShowPanelRequest("inventoryPanel");
    HOControllerBase::PressWinOkButton();
    _wholeScene.HasConfirmed();
}

void HOController::OnHOClose() {
    StopPlaying();
    for (const auto& stage : HOStages) stage->OnHOClose();
    _wholeScene.Close(_isStopAllVoicesOnHOClose);
}

void HOController::OnDisabled() {
    if (HOManager::CurrentHO() == this) OnHOClose();
    _wholeScene.OpenWays();
    StagedHOController::OnDisabled();
}

// ---- what others ask

HOHint HOController::GetHintInfo() {
    _wholeScene.AskForHint();
    return StagedHOController::GetHintInfo();
}

int HOController::Sum(int (HOStageBase::*value)() const) const {
    int sum = 0;
    for (const auto& stage : HOStages) sum += (stage.get()->*value)();
    return sum;
}

int HOController::GetTotalValueForCounter(bool isForOnlyCurrentStage) const {
    if (!isForOnlyCurrentStage) return Sum(&HOStageBase::GetTotalValueForCounter);
    return CurrentStage() ? CurrentStage()->GetTotalValueForCounter() : 0;
}

int HOController::GetCurrentValueForCounter(bool isForOnlyCurrentStage) const {
    if (!isForOnlyCurrentStage) return Sum(&HOStageBase::GetCurrentValueForCounter);
    return CurrentStage() ? CurrentStage()->GetCurrentValueForCounter() : 0;
}

int HOController::GetTotalCorrectClicksCount() const { return Sum(&HOStageBase::GetTotalCorrectClicksCount); }
int HOController::GetCurrentCorrectClicksCount() const { return Sum(&HOStageBase::GetCurrentCorrectClicksCount); }

std::string HOController::GetName() { return SceneTransition::CurrentSceneName(); }
bool HOController::IsHintable() { return Object().IsActive() && IsHOActive(); }

std::vector<SceneObject*> HOController::GetHintTarget(bool& isResetHint) {
    isResetHint = false;
    Report::Warning("HOController: something went wrong");
    return {};
}

REGISTER_COMPONENT(HOController);
