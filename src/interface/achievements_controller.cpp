#include "interface/achievements_controller.h"

#include "core/analytics.h"
#include "core/editions.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"

#include <algorithm>

void AchievementsController::OnCreated() {
    Singleton::OnCreated();
    PlayerInfo::OnPlayerChanged.Add(this, &AchievementsController::ReportEndOfContent);
}

void AchievementsController::ReportEndOfContent() {
    const std::string sentKey = "Send_EndContent_Analytics";
    if (!EditionManager::IsBonusContentAvailable() || !PlayerInfo::IsBonusLevelComplete() ||
        SaverAdapter::CommonPlayerHasKey(sentKey))
        return;
    const std::vector<int> achievements = Types();
    const bool areAllDone = std::all_of(achievements.begin(), achievements.end(), [](int type) {
        return SaverAdapter::CommonPlayerHasKey("Achievement_" + std::to_string(type));
    });
    if (!areAllDone) return;
    Analytics::Report("EndContent");
    SaverAdapter::CommonPlayerSetBool(sentKey, true);
    SaverAdapter::Save();
}
