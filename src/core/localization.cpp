#include "core/localization.h"

#include "engine/base/report.h"

static const std::string NotFound = "NOT FOUND!";

std::string LocalizationController::GetLocalizedString(const std::string& tableName, const std::string& stringID) {
    return CheckLocalizedString(tableName, stringID) ? *Strings::Get().Find(tableName, stringID) : NotFound;
}

std::string LocalizationController::GetLocalizedString(const LocalizedString& localizedString) {
    const std::string* text = localizedString.Find();
    return text ? *text : NotFound;
}

bool LocalizationController::CheckLocalizedString(const std::string& tableName, const std::string& stringID,
                                                  bool isWithDebugMessages) {
    if (Strings::Get().Has(tableName, stringID)) return true;
    if (!isWithDebugMessages) return false;
    if (!Strings::Get().HasTable(tableName))
        Report::Warning("Localization table '" + tableName + "' not found!");
    else
        Report::Warning("Localization string '" + stringID + "' not found in table '" + tableName + "'!");
    return false;
}
