#include "hidden_objects/classic/ritual/ho_controller_custom_ritual.h"

#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/interface_controller.h"

namespace HOSystem::HoRitual {

void HoControllerCustomRitual::OnStageFailed() {
    if (PlayerInfo::IsStory()) InterfaceController::ShowPanelRequest("inventoryPanel");
    OnHOFailedClose();
}

void HoControllerCustomRitual::OnHOFailedClose() {
    StopPlaying();
    for (const auto& stage : HOStages) stage->OnHOClose();
    if (HOManager::CurrentHO() == this) HOManager::SetCurrentHO(nullptr);
}

}  // namespace HOSystem::HoRitual

REGISTER_COMPONENT(HOSystem::HoRitual::HoControllerCustomRitual);
