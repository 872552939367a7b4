#include "interface/achievement_data.h"

#include "core/helpers.h"
#include "core/scene_kind.h"
#include "engine/reflection/register.h"

#include <algorithm>

const AchievementData* AchievementsContainer::operator[](ACHIEVEMENTTYPE type) const {
    const auto data = std::find_if(_data.begin(), _data.end(), [&](const auto& one) { return one.Type() == type; });
    return data != _data.end() ? &*data : nullptr;
}

void AchievementsMgHoNamesContainer::FillIn() {
    const bool wantsGames = _mgNames.empty(), wantsSearches = _hoNames.empty();
    for (const std::string& key : Assets::Get().KeysOf("scenes")) {
        const std::string name = Helpers::ToLower(key.substr(sizeof "scenes/" - 1));
        if (wantsGames && SceneKind::IsGame(name)) _mgNames.push_back(name);
        if (wantsSearches && SceneKind::IsSearch(name)) _hoNames.push_back(name);
    }
}

List<std::string> AchievementsMgHoNamesContainer::AllMgNames() const {
    List<std::string> names = _mgNames;
    names.insert(names.end(), _closeUpMgNames.begin(), _closeUpMgNames.end());
    return names;
}

bool AchievementsMgHoNamesContainer::Contains(const std::string& name) const {
    const List<std::string> names = NamesLike(name);
    return std::find(names.begin(), names.end(), name) != names.end();
}

void CollectibleData::SetCount(int found, int all) {
    _collectiblesCountForPanel = "\n" + std::to_string(found) + "/" + std::to_string(all);
}

REGISTER_RECORD(AchievementsContainer);
REGISTER_RECORD(AchievementsMgHoNamesContainer);
REGISTER_RECORD(CollectibleData);
