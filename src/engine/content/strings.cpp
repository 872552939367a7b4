#include "engine/content/strings.h"

#include "engine/assets/assets.h"
#include "engine/reflection/json.h"

std::shared_ptr<Json> Strings::Table(const std::string& name) const {
    return Assets::Get().Load<Json>("strings/" + _language + "/" + name);
}

bool Strings::HasTable(const std::string& table) const {
    return Assets::Get().Exists("strings/" + _language + "/" + table);
}

const std::string* Strings::Find(const std::string& table, const std::string& key) const {
    const Asset<Json> texts = Table(table);
    const Json* text = texts ? texts->Find(key) : nullptr;
    return text ? text->AsText() : nullptr;
}
