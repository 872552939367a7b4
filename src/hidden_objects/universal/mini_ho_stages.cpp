#include "hidden_objects/universal/mini_ho_stages.h"

#include "core/components/small_components.h"
#include "core/localization.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"

namespace {

MiniTaskPanelController& MiniPanel() { return *HOManager::Instance->MiniTaskPanel; }

}  // namespace

// ---- names or pictures

IHOTaskPanel* MiniHOStageWithTaskPanel::Panel() const { return &MiniPanel(); }

void MiniHOStageWithTaskPanel::Init(StagedHOController& controller) {
    FindStage::Init(controller);
    if (PanelType != HOPANELTYPE::MINIITEMPANEL) return;
    for (const HOTask& task : TaskList) {
        SceneObject* picture = HOManager::FindObjectsByName(task.TaskName + "ItemPanelObject");
        if (!picture) Report::Error("the task '" + task.TaskName + "' has no picture for the panel");
        HOManager::SetVisibleGameObject(picture, false);
    }
}

void MiniHOStageWithTaskPanel::LoadStage() {
    FindStage::LoadStage();
    MiniPanel().Show();
    if (PanelType == HOPANELTYPE::MINIITEMPANEL) {
        MiniPanel().CellsCount = MiniItemPanelCellsCount;
        MiniPanel().LoadItemPanel(TaskList, {});
    } else {
        MiniPanel().LoadTaskPanel(_hOController->HOName(), TaskList, {});
    }
    UpdateLockedTaskIndication();
    UpdateInputs();
}

void MiniHOStageWithTaskPanel::WinStage(Callback functionEnd) {
    MiniPanel().Hide();
    FindStage::WinStage(std::move(functionEnd));
}

void MiniHOStageWithTaskPanel::OnHOClose() { MiniPanel().Hide(); }

// ---- a text

IHOTaskPanel* MiniHOStageHighlightedWords::Panel() const { return &MiniPanel(); }

void MiniHOStageHighlightedWords::LoadStage() {
    WordsStage::LoadStage();
    MiniPanel().Show(_taskPanelSettings);
    UpdateLockedTaskIndication();
    UpdateInputs();
}

std::string MiniHOStageHighlightedWords::Text() const {
    return LocalizationController::GetLocalizedString("level_ho_tasks",
                                                      "tsk_" + _hOController->HOName() + "_" + StageName);
}

void MiniHOStageHighlightedWords::ShowText(const std::string& text) { MiniPanel().ShowBigText(text); }

void MiniHOStageHighlightedWords::WinStage(Callback functionEnd) {
    MiniPanel().Hide();
    WordsStage::WinStage(std::move(functionEnd));
}

void MiniHOStageHighlightedWords::OnHOClose() { MiniPanel().Hide(); }

REGISTER_RECORD(MiniHOStageWithTaskPanel);
REGISTER_RECORD(MiniHOStageHighlightedWords);
