#include "hidden_objects/classic/ho_stage_with_task_panel.h"

#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "interface/interface_controller.h"

IHOTaskPanel* HOStageWithTaskPanel::Panel() const { return HOManager::Instance->TaskPanel.Get(); }

void HOStageWithTaskPanel::LoadStage() {
    HOStageBase::LoadStage();
    if (_isWithoutTaskPanel)
        InterfaceController::HidePanelRequest();
    else
        InterfaceController::ShowPanelRequest("hoTaskPanel");
    HOManager::Instance->TaskPanel->LoadTaskPanel(
        _hOController->HOName(), TaskList, _renamedPanelTitleKey,
        {.countsOfLastOnes = _isTaskCountIndicatorsAlwaysVisibleForMultiTasks});
    UpdateInputs();
    UpdateLockedTaskIndication();
}

void HOStage13Task::Init(StagedHOController& controller) {
    TaskList.clear();
    TaskList.push_back(std::move(Task));
    HOStageWithTaskPanel::Init(controller);
}

REGISTER_RECORD(HOStageWithTaskPanel);
REGISTER_RECORD(HOStage13Task);
