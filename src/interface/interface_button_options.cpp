#include "interface/interface_button_options.h"

#include "engine/reflection/register.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"

void InterfaceButtonOptions::SwitchInfoButton(bool state) {
    InterfaceController::SwitchInterfaceButtonRequest("characterInfoButton", state);
}
void InterfaceButtonOptions::SwitchMapButton(bool state) {
    InterfaceController::SwitchInterfaceButtonRequest("map", state);
}
void InterfaceButtonOptions::SwitchCameraButton(bool state) {
    InterfaceController::SwitchInterfaceButtonRequest("camera", state);
}
void InterfaceButtonOptions::SwitchAlbumButton(bool state) {
    InterfaceController::SwitchInterfaceButtonRequest("album", state);
}
void InterfaceButtonOptions::SwitchCameraPanel(bool state) {
    SwitchCameraButton(state);
    SwitchAlbumButton(state);
}

void InterfaceButtonOptions::GiveAchievement(int achievementIndex) {
    AchievementsController::GiveAchievement(static_cast<ACHIEVEMENTTYPE>(achievementIndex));
}

REGISTER_COMPONENT(InterfaceButtonOptions);
