#pragma once

#include <string>

// Texts that the player reads, in the present language.
class LocalizationController {
public:
    static std::string GetLocalizedString(const std::string& tableName, const std::string& stringID);
};
