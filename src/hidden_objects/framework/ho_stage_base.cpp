#include "hidden_objects/framework/ho_stage_base.h"

#include "engine/base/report.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/framework/task_counters.h"
#include "scenes/actions/late_steps.h"

void HOStageBase::Init(StagedHOController& controller) { _hOController = controller; }

void HOStageBase::LoadStage() {
    if (!_hOController->IsWholeScene()) return;
    HOPanelTaskCounterManager::InitCounter(_hOController->IsCounterCommonForAllStages()
                                               ? HOPanelTaskCounterMode::ALLSTAGES
                                           : _isTaskCounterVisible ? HOPanelTaskCounterMode::ONESTAGE
                                                                   : HOPanelTaskCounterMode::OFF);
}

void HOStageBase::CompletePreviousTasks(bool) {
    if (IsWin()) LateSteps::Load(WinActionList, nullptr);
}

void HOStageBase::WinStage(Callback functionEnd) {
    const Callback runActions = WhileItLives([this, functionEnd] {
        if (WinActionList.empty())
            functionEnd();
        else
            LateSteps::Run(WinActionList, _hOController->Object(), functionEnd);
    });
    if (IsDontCloseNotesAndZZOnWin)
        runActions();
    else
        _hOController->CloseZones(true, true, runActions);
}

void HOStageBase::MarkExecute(const std::string&) {
    Report::Warning(_hOController->IsWholeScene() ? "For this HOStage MarkExecute not realized"
                                                  : "For this MiniHOStage MarkExecute not realized");
}

void HOStageBase::OnTaskComplete() {
    HOMissClickManager::OnHit();
    if (!_hOController->IsWholeScene()) return;
    _hOController->CheckFastItemFoundHOAchievements();
    HOPanelTaskCounterManager::UpdateCounter();
}

HOStageBase::Callback HOStageBase::WhileItLives(Callback callback) const {
    return [controller = _hOController, callback = std::move(callback)] {
        if (controller) callback();
    };
}

bool HOStageBase::IsEventDone(const std::string& eventName) const {
    return _hOController->IsEventDone(IdOf(eventName));
}
void HOStageBase::SetEventDone(const std::string& eventName) { _hOController->SetEventDone(IdOf(eventName)); }
void HOStageBase::SetEventUndone(const std::string& eventName) { _hOController->SetEventUndone(IdOf(eventName)); }

void HOStageBase::SetEvents(const std::map<std::string, bool>& events) {
    std::map<std::string, bool> named;
    for (const auto& [name, isDone] : events) named[IdOf(name)] = isDone;
    _hOController->SetEvents(named);
}
