#include "hidden_objects/classic/ho_stage_with_task_panel.h"

#include "engine/reflection/register.h"

void HOStageWithTaskPanel::LoadStage() {
    FindStage::LoadStage();
    if (_isWithoutTaskPanel)
        _panel.KeepAway();
    else
        _panel.Show(StagePanel::Kind::Words);
    _panel.LoadNames(TaskList, {.countsOfLastOnes = _isTaskCountIndicatorsAlwaysVisibleForMultiTasks});
    UpdateInputs();
    UpdateLockedTaskIndication();
}

void HOStage13Task::Init(StagedHOController& controller) {
    TaskList.clear();
    HOTask& only = TaskList.emplace_back();  // no effects follow the last find
    only.TaskName = Task.TaskName.empty() ? "task13" : Task.TaskName;
    only.TaskNameLocalizedString = Task.TaskNameLocalizedString;
    only.ListTaskGameObjects = Task.ListTaskGameObjects;
    HOStageWithTaskPanel::Init(controller);
}

REGISTER_RECORD(HOStageWithTaskPanel);
REGISTER_RECORD(HOStage13Task);
