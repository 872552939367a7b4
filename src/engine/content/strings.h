#pragma once

#include "engine/base/service.h"

#include <boost/describe/class.hpp>

#include <memory>
#include <string>

class Json;

// The texts of content/strings/LANGUAGE/TABLE.json, in the current language only.
class Strings : public Service<Strings> {
public:
    const std::string& Language() const { return _language; }
    void SetLanguage(std::string language) { _language = std::move(language); }

    const std::string* Find(const std::string& table, const std::string& key) const;  // none if it isn't there
    bool HasTable(const std::string& table) const;
    bool Has(const std::string& table, const std::string& key) const { return Find(table, key) != nullptr; }

private:
    std::shared_ptr<Json> Table(const std::string& name) const;

    std::string _language = "en";
};

// A text as scenes name it; it may stay empty.
struct LocalizedString {
    std::string table, entry;

    bool IsEmpty() const { return entry.empty(); }
    const std::string* Find() const { return IsEmpty() ? nullptr : Strings::Get().Find(table, entry); }
};
BOOST_DESCRIBE_STRUCT(LocalizedString, (), (table, entry))
