#include "core/mini_back_storage.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"

const Asset<Sprite>* MiniBackStorage::Listed(const std::string& name) const {
    if (!_container) return nullptr;
    const auto entry = _container->Minibacks.find(name);
    return entry == _container->Minibacks.end() ? nullptr : &entry->second;
}

std::string MiniBackStorage::KeyOf(const std::string& name) {
    const std::string place = name.substr(name.find('_') + 1);
    for (const std::string& key : {"art/" + place + "/card", "art/cards/" + name})
        if (Assets::Get().Exists(key)) return key;
    return "";
}

bool MiniBackStorage::HasMiniBackImage(const std::string& name) {
    const Asset<Sprite>* listed = Instance ? Instance->Listed(name) : nullptr;
    return listed ? *listed != nullptr : !KeyOf(name).empty();
}

Asset<Sprite> MiniBackStorage::GetMiniBackImage(const std::string& name) const {
    if (const Asset<Sprite>* listed = Listed(name)) {
        if (!*listed) Report::Warning("Location " + name + " exists in MiniBackStorage, but value is null");
        return *listed;
    }
    const std::string key = KeyOf(name);
    if (!key.empty()) return Assets::Get().Load<Sprite>(key);
    Report::Warning("Location " + name + " does not exist, check location name.");
    return nullptr;
}

REGISTER_COMPONENT(MiniBackStorage);
REGISTER_RECORD(MiniBackStorageContainer);
