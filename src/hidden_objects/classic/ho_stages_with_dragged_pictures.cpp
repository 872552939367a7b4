#include "hidden_objects/classic/ho_stages_with_dragged_pictures.h"

#include "engine/reflection/register.h"
#include "hidden_objects/framework/staged_ho_controller.h"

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

const HOZoneComponent* HOStageFindAndDropFromItemPanel::ZoneForLocks() const { return _hOController->GetOpenNote(); }

REGISTER_RECORD(HOStageDropFromItemPanel);
REGISTER_RECORD(HOStageFindAndDropFromItemPanel);
