#include "hidden_objects/universal/mini_ho_stage_drag_drop.h"

#include "engine/reflection/register.h"

DropStage::Shown MiniHOStageDragDrop::HowTasksAreShown() const {
    return _panelMode == PanelMode::MiniTaskPanel   ? Shown::Names
           : _panelMode == PanelMode::MiniItemPanel ? Shown::Pictures
                                                    : Shown::Count;
}

void MiniHOStageDragDrop::LoadStage() {
    DropStage::LoadStage();
    _panel.Show(_panelMode == PanelMode::MiniItemPanel ? StagePanel::Kind::Pictures : StagePanel::Kind::Words);
    _panel.SetCellsInView(MiniItemPanelCellsCount);
    LoadPanel();
    UpdateLockedTaskIndication();
    UpdateInputs();
}

REGISTER_RECORD(MiniHOStageDragDrop);
