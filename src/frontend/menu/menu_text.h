#pragma once

#include "core/localization.h"

inline std::string MenuText(const std::string& key) { return LocalizationController::GetLocalizedString("Menu", key); }
