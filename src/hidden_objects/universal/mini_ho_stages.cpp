#include "hidden_objects/universal/mini_ho_stages.h"

#include "core/components/small_components.h"
#include "core/localization.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"

// ---- names or pictures

void MiniHOStageWithTaskPanel::Init(StagedHOController& controller) {
    FindStage::Init(controller);
    if (PanelType != HOPANELTYPE::MINIITEMPANEL) return;
    for (const HOTask& task : TaskList) HOManager::SetVisibleGameObject(FindPictureOf(task), false);
}

void MiniHOStageWithTaskPanel::LoadStage() {
    FindStage::LoadStage();
    if (PanelType == HOPANELTYPE::MINIITEMPANEL) {
        _panel.Show(StagePanel::Kind::Pictures);
        _panel.SetCellsInView(MiniItemPanelCellsCount);
        for (const HOTask& task : TaskList) FindPictureOf(task, Search::ActiveOnly);
        _panel.LoadCopiesOfPictures(TaskList);
    } else {
        _panel.Show(StagePanel::Kind::Words);
        _panel.LoadNames(TaskList);
    }
    UpdateLockedTaskIndication();
    UpdateInputs();
}

// ---- a text

void MiniHOStageHighlightedWords::LoadStage() {
    WordsStage::LoadStage();
    _panel.Show(StagePanel::Kind::Words, _taskPanelSettings);
    UpdateLockedTaskIndication();
    UpdateInputs();
}

std::string MiniHOStageHighlightedWords::Text() const {
    return LocalizationController::GetLocalizedString("level_ho_tasks",
                                                      "tsk_" + _hOController->HOName() + "_" + StageName);
}

REGISTER_RECORD(MiniHOStageWithTaskPanel);
REGISTER_RECORD(MiniHOStageHighlightedWords);
