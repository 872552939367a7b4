#include "hidden_objects/universal/mini_ho_stage_drag_drop.h"

#include "engine/reflection/register.h"

DropStage::Shown MiniHOStageDragDrop::HowTasksAreShown() const {
    return _panelMode == PanelMode::MiniTaskPanel   ? Shown::Names
           : _panelMode == PanelMode::MiniItemPanel ? Shown::Pictures
                                                    : Shown::Count;
}

void MiniHOStageDragDrop::LoadStage() {
    DropStage::LoadStage();
    LoadSmallPanel(MiniItemPanelCellsCount);
}

REGISTER_RECORD(MiniHOStageDragDrop);
