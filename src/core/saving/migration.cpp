#include "core/saving/migration.h"

#include "core/application.h"
#include "engine/base/report.h"
#include "engine/reflection/named_types.h"

#include <algorithm>

namespace {

bool Run(IMigration& migration, SaveFileController& saveFile, const std::string& kind, const char* begun = "") {
    const std::string name = "Migration by " + kind + " " + migration.ID();
    Report::Note(name + begun);
    const bool isDone = migration.Migrate(saveFile);
    if (isDone)
        Report::Note(name + " complete");
    else
        Report::Error(name + " failed!");
    return isDone;
}

}  // namespace

std::string AVersionMigration::ID() const { return ReadableName(typeid(*this)); }
std::string AEditionMigration::ID() const { return ReadableName(typeid(*this)); }

MigrationController::MigrationController(VersionMigrations versions, EditionMigrations editions)
    : _versions(std::move(versions)), _editions(std::move(editions)) {
    std::stable_sort(_versions.begin(), _versions.end(),
                     [](const auto& a, const auto& b) { return a->Version() < b->Version(); });
}

bool MigrationController::Migrate(SaveFileController& saveFile) const {
    if (saveFile.Version() != Version(Application::Version())) {
        if (!MigrateVersion(saveFile)) return false;
        saveFile.UpdateVersion();
        saveFile.Save();
    }
    if (saveFile.Edition() != static_cast<int>(EditionManager::CurrentEdition())) {
        if (!MigrateEdition(saveFile)) return false;
        saveFile.UpdateEdition();
        saveFile.Save();
    }
    return true;
}

bool MigrationController::MigrateVersion(SaveFileController& saveFile) const {
    const Version from = saveFile.Version();
    return std::all_of(_versions.begin(), _versions.end(), [&](const auto& migration) {
        return migration->Version() <= from || Run(*migration, saveFile, "version");
    });
}

bool MigrationController::MigrateEdition(SaveFileController& saveFile) const {
    const int from = saveFile.Edition();
    const auto migration = std::find_if(_editions.begin(), _editions.end(), [&](const auto& candidate) {
        return static_cast<int>(candidate->FromEdition()) == from &&
               candidate->ToEdition() == EditionManager::CurrentEdition();
    });
    return migration == _editions.end() || Run(**migration, saveFile, "edition", " started");
}
