#include "engine/content/strings.h"

#include "engine/assets/assets.h"
#include "engine/reflection/json.h"

const std::string* Strings::Find(const std::string& table, const std::string& key) const {
    const Asset<Json> texts = Assets::Get().Load<Json>("strings/" + _language + "/" + table);
    const Json* text = texts ? texts->Find(key) : nullptr;
    return text ? text->AsText() : nullptr;
}
