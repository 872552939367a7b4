#include "hidden_objects/classic/ho_stage_drag_drop.h"

#include "engine/reflection/register.h"

DropStage::Shown HOStageDragDrop::HowTasksAreShown() const {
    return _panelMode == PanelMode::TaskPanel   ? Shown::Names
           : _panelMode == PanelMode::ItemPanel ? Shown::Pictures
                                                : Shown::Count;
}

void HOStageDragDrop::LoadStage() {
    DropStage::LoadStage();
    _panel.Show(_panelMode == PanelMode::ItemPanel ? StagePanel::Kind::Pictures : StagePanel::Kind::Words);
    LoadPanel(_itemPanelCustomParameters);
    UpdateInputs();
    UpdateLockedTaskIndication();
}

REGISTER_RECORD(HOStageDragDrop);
