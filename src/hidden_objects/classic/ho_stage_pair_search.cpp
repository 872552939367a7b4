#include "hidden_objects/classic/ho_stage_pair_search.h"

#include "engine/reflection/register.h"

void HOStagePairSearch::LoadStage() {
    PairStage::LoadStage();
    ShowPanel();
    UpdateInputs();
    UpdateLockedTaskIndication();
}

void HOStagePairSearch::ShowPanel() {
    _panel.Show(StagePanel::Kind::Words);
    if (_panelMode == PanelMode::BIGTEXTCOUNTER)
        return _panel.ShowCounts(StageName, CountDone(), GetTotalValueForCounter());
    std::vector<ItemPanelElementInfo> names;
    for (const HOPairTask& pair : PairTaskList) names.push_back({pair.Name, 1});
    _panel.LoadTasks(StagePanel::Kind::Words, names);
}

std::vector<std::string> HOStagePairSearch::AvailableTasks() const {
    return _panelMode == PanelMode::TASKPANEL ? MarkedStage::AvailableTasks() : PairStage::AvailableTasks();
}

void HOStagePairSearch::SetTaskLocked(const std::string& taskName, TaskLock lock) {
    if (_panelMode == PanelMode::TASKPANEL) PairStage::SetTaskLocked(taskName, lock);
}

void HOStagePairSearch::ShowInPanel(const HOPairTask& completed, bool isWithAnimation) {
    if (_panelMode == PanelMode::BIGTEXTCOUNTER)
        _panel.ShowCounts(StageName, CountDone(), GetTotalValueForCounter());
    else if (_panel->HasTask(completed.Name))
        _panel->CompleteTask(completed.Name, isWithAnimation);
}

REGISTER_RECORD(HOStagePairSearch);
