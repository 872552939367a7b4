#pragma once

#include "core/editions.h"
#include "core/saving/save_file.h"

#include <memory>

// Profiles that another version or edition of the game has written are brought up to date when they are
// loaded, and get the stamp of the running one.
class IMigration {
public:
    virtual ~IMigration() = default;
    virtual std::string ID() const = 0;
    virtual bool Migrate(SaveFileController& saveFile) = 0;  // in memory; false if it failed
};

class IVersionMigration : public IMigration {
public:
    virtual ::Version Version() const = 0;  // older files need it
};

class IEditionMigration : public IMigration {
public:
    virtual EditionType FromEdition() const = 0;
    virtual EditionType ToEdition() const = 0;
};

// They are called as their classes are.
class AVersionMigration : public IVersionMigration {
public:
    std::string ID() const override;
};

class AEditionMigration : public IEditionMigration {
public:
    AEditionMigration(EditionType from, EditionType to) : _fromEdition(from), _toEdition(to) {}
    std::string ID() const override;
    EditionType FromEdition() const override { return _fromEdition; }
    EditionType ToEdition() const override { return _toEdition; }

private:
    EditionType _fromEdition, _toEdition;
};

class MigrationController {
public:
    using VersionMigrations = std::vector<std::unique_ptr<IVersionMigration>>;
    using EditionMigrations = std::vector<std::unique_ptr<IEditionMigration>>;

    // None are needed yet.
    explicit MigrationController(VersionMigrations versions = {}, EditionMigrations editions = {});

    // False if a migration failed; the next load tries again.
    bool Migrate(SaveFileController& saveFile) const;

private:
    bool MigrateVersion(SaveFileController& saveFile) const;
    bool MigrateEdition(SaveFileController& saveFile) const;

    VersionMigrations _versions;  // oldest first
    EditionMigrations _editions;
};
