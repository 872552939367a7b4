#include "cheater/tabs.h"

#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/toggle.h"

namespace Cheater {

REGISTER_COMPONENT(CheaterTabsPageDefault);
REGISTER_COMPONENT(CheaterTabsPageScenes);
REGISTER_COMPONENT(CheaterTabsPageItems);
REGISTER_COMPONENT(CheaterTabsPageCheckPoints);
REGISTER_COMPONENT(CheaterTabsEventPage);
REGISTER_COMPONENT(CheaterTabsBlockedScenes);
REGISTER_COMPONENT(CheaterTabsPageHotkeys);
REGISTER_COMPONENT(CheaterTabsPageBotSettings);
REGISTER_COMPONENT(CheaterTabsPageCoins);
REGISTER_COMPONENT(CheaterTabsPageCrossPromo);
REGISTER_COMPONENT(CheaterTabsPageEnergy);
REGISTER_COMPONENT(CheaterTabsPageOptions);
REGISTER_COMPONENT(IconsTabsPageIosAlternativeIcons);

}  // namespace Cheater

namespace Cheater::Tabs {

REGISTER_COMPONENT(CheaterTabsPageSave);

}  // namespace Cheater::Tabs
