#include "core/mini_back_storage.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"

Asset<Sprite> MiniBackStorage::GetMiniBackImage(const std::string& name) const {
    if (_container) {
        const auto entry = _container->Minibacks.find(name);
        if (entry != _container->Minibacks.end()) {
            if (!entry->second.empty()) return Assets::Get().Load<Sprite>(entry->second);
            Report::Warning("Location " + name + " exists in MiniBackStorage, but value is null");
            return nullptr;
        }
    }
    Report::Warning("Location " + name + " does not exist, check location name.");
    return nullptr;
}

REGISTER_COMPONENT(MiniBackStorage);
REGISTER_RECORD(MiniBackStorageContainer);
