#include "cheater/panel.h"

#include "cheater/check_points.h"
#include "engine/reflection/register.h"

namespace Cheater {

void CheaterController::OnStarted() { World::Get().Destroy(Object()); }

REGISTER_COMPONENT(CheaterController);
REGISTER_COMPONENT(CheaterViewDefaultScreen);
REGISTER_COMPONENT(CheaterViewFastButtons);
REGISTER_COMPONENT(CheaterViewInfoPanel);
REGISTER_COMPONENT(CheaterViewTabs);
REGISTER_COMPONENT(CheaterMessagePopup);
REGISTER_COMPONENT(CheaterView);
REGISTER_COMPONENT(CheaterLockIndicator);
REGISTER_COMPONENT(CheaterKeyboardHotkeysController);
REGISTER_COMPONENT(FpsCounter);
REGISTER_COMPONENT(InputZonesDrawer);
REGISTER_COMPONENT(CollectAllThingsButton);

}  // namespace Cheater
