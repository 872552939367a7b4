#include "hidden_objects/classic/ho_stages_with_dragged_pictures.h"

#include "engine/reflection/register.h"

void HOStageDropFromItemPanel::LoadStage() {
    Base::LoadStage();
    _panel.Show(StagePanel::Kind::Pictures);
    LoadPanel(_itemPanelCustomParameters);
    UpdateInputs();
    UpdateLockedTaskIndication();
}

void HOStageFindAndDropFromItemPanel::LoadStage() {
    Base::LoadStage();
    _panel.Show(StagePanel::Kind::Pictures);
    LoadPanel(_itemPanelCustomParameters);
    UpdateInputs();
    UpdateLockedTaskIndication();
}

REGISTER_RECORD(HOStageDropFromItemPanel);
REGISTER_RECORD(HOStageFindAndDropFromItemPanel);
