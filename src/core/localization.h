#pragma once

#include "engine/content/strings.h"

#include <string>

// Looks up texts that the player reads, in the present language. A missing one reads "NOT FOUND!".
class LocalizationController {
public:
    static std::string GetLocalizedString(const std::string& tableName, const std::string& stringID);
    static std::string GetLocalizedString(const LocalizedString& localizedString);
    static bool CheckLocalizedString(const std::string& tableName, const std::string& stringID,
                                     bool isWithDebugMessages = true);
};
