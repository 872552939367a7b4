#include "interface/show_popup.h"

#include "core/localization.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"

void ShowPopup::Say(bool waits) const {
    if (_localizationKey.empty() || _localizationTable.empty()) return;
    InterfaceController::ShowPopup(LocalizationController::GetLocalizedString(_localizationTable, _localizationKey),
                                   waits);
}

REGISTER_COMPONENT(ShowPopup);
