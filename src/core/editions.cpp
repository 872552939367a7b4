#include "core/editions.h"

#include "engine/assets/assets.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

const EditionConfig& Config() {
    static const EditionConfig standard;  // when the record is missing, which has been reported
    const Asset<EditionConfig> config = Assets::Get().Load<EditionConfig>("EditionConfig");
    return config ? *config : standard;
}

bool IsRunningIn(const std::vector<EditionType>& editions) {
    return std::find(editions.begin(), editions.end(), EditionManager::CurrentEdition()) != editions.end();
}

#ifdef __ANDROID__
constexpr RuntimePlatform Platform = RuntimePlatform::Android;
#else
constexpr RuntimePlatform Platform = RuntimePlatform::Linux;
#endif

}  // namespace

EditionType EditionManager::CurrentEdition() { return Config().CurrentEdition(); }
bool EditionManager::IsMoreGamesWindowEnabled() { return Config().IsMoreGamesWindowEnabled(); }
bool EditionManager::IsBonusContentAvailable() { return IsBonusContentEdition(CurrentEdition()); }
bool EditionManager::IsBonusContentEdition(EditionType edition) {
    return edition == EditionType::CollectorsEdition || edition == EditionType::Port;
}

void EditionDependency::OnEnabled() {
    if (IsRunningIn(_editionTypesToHideIn)) Object().SetActive(false);
}

void EditionDependencyManager::OnEnabled() {
    if (!IsRunningIn(_editionTypesToHideIn)) return;
    const auto setAll = [](const std::vector<Ref<SceneObject>>& objects, bool isActive, const std::string& what) {
        for (std::size_t i = 0; i < objects.size(); ++i) {
            if (objects[i])
                objects[i]->SetActive(isActive);
            else
                Report::Warning(what + ": " + std::to_string(i) + " is null.");
        }
    };
    setAll(_hideObjects, false, "HideObject");
    setAll(_showObjects, true, "ShowObject");
}

void PlatformDependentObjectState::OnStarted() {
    if (_setPlatform == Platform) Object().SetActive(_setState);
}

REGISTER_COMPONENT(EditionDependency);
REGISTER_COMPONENT(EditionDependencyManager);
REGISTER_COMPONENT(PlatformDependentObjectState);
REGISTER_RECORD(EditionConfig);
