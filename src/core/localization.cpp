#include "core/localization.h"

std::string LocalizationController::GetLocalizedString(const std::string&, const std::string&) { return "NOT FOUND!"; }
