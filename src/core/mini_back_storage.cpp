#include "core/mini_back_storage.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"

std::string MiniBackStorage::KeyOf(const std::string& name) {
    const std::string place = name.substr(name.find('_') + 1);
    for (const std::string& key : {"art/" + place + "/card", "art/cards/" + name})
        if (Assets::Get().Exists(key)) return key;
    return "";
}

Asset<Sprite> MiniBackStorage::GetMiniBackImage(const std::string& name) const {
    const std::string key = KeyOf(name);
    if (!key.empty()) return Assets::Get().Load<Sprite>(key);
    Report::Warning("Location " + name + " does not exist, check location name.");
    return nullptr;
}

REGISTER_COMPONENT(MiniBackStorage);
