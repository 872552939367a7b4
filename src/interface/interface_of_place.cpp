#include "interface/interface_of_place.h"

#include "core/scene_kind.h"
#include "interface/interface_controller.h"

// Games and searches have panels of their own, and bring them.
void ShowInterfaceOf(const std::string& scene) {
    if (!SceneKind::IsBoard(scene)) return InterfaceController::SetInterfaceVisibleRequest(true, "inventoryPanel");
    InterfaceController::AddRequest({std::make_shared<UIRequestBool>("SetMenuButton", true),
                                     std::make_shared<UIRequestBool>("ShowHideButtons", true)});
}
