#include "bonus_room/previews_to_play.h"

#include "core/analytics.h"
#include "core/editions.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/time_texts.h"
#include "engine/content/scenes.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "scenes/finds.h"
#include "scenes/location_controller.h"
#include "scenes/map/map_manager.h"
#include "scenes/replay.h"

#include <algorithm>

namespace {

void Say(const char* key) {
    InterfaceController::OpenMessageWindow(LocalizationController::GetLocalizedString("BonusRoom", key), true);
}

}  // namespace

// ---- the bonus chapter

std::vector<PreViewController::Page> BonusChapterPreviewController::FindPages() const {
    return {{PlayerInfo::Instance->FirstSceneBonusLevel, PlayerInfo::IsBonusLevelAvailable()}};
}

void BonusChapterPreviewController::Select(const Page& page) {
    if (!page.isAvailable) return Say("bonus_chapter_not_available");
    Analytics::Report("PlayPG", {{"paidgame_type", "bg"}, {"paidgame_id", " "}});
    const PlayerInfo& player = *PlayerInfo::Instance;
    if (!PlayerInfo::IsEventDone(player.LastLocationInBonusProgress, player.LastEventInBonusProgress, LevelMode::bonus))
        return StartBonusGame();
    InterfaceController::OpenMessageWindow(
        LocalizationController::GetLocalizedString("Menu", "playchoice_reset_after_complete"), false,
        [] {
            InterfaceController::CloseMessageWindow();
            SaverAdapter::ClearLevelProgress(LevelMode::bonus);
            StartBonusGame();
        },
        [] { InterfaceController::CloseMessageWindow(); });
}

void BonusChapterPreviewController::StartBonusGame() {
    PlayerInfo::Instance->IsStoryMode = true;
    PlayerInfo::SetCurrentLevelMode(LevelMode::bonus);
    SceneTransition::SwitchToScene("InitializationScene");
}

// ---- expeditions

std::vector<PreViewController::Page> ExpeditionPreViewController::FindPages() const {
    std::vector<Page> pages;
    const std::vector<std::string> story = MapManager::Instance->GetLocationsNameByLevel(0);
    for (const CollectibleData& find : FoundList::Container()->Collectibles) {
        const std::string& place = find.Place();
        const bool isListed =
            std::any_of(pages.begin(), pages.end(), [&](const Page& page) { return page.name == place; });
        if (isListed || !Scenes::Exists(place)) continue;
        const bool isOfStory = std::find(story.begin(), story.end(), place) != story.end();
        pages.push_back({place, isOfStory ? PlayerInfo::IsBonusLevelAvailable() : PlayerInfo::IsBonusLevelComplete()});
    }
    return pages;
}

void ExpeditionPreViewController::Select(const Page& page) {
    const std::vector<std::string> story = MapManager::Instance->GetLocationsNameByLevel(0);
    const bool isOfStory = std::find(story.begin(), story.end(), page.name) != story.end();
    if (!page.isAvailable)
        return Say(isOfStory ? "expedition_replay_unavailable" : "expedition_replay_unavailable_bonus");
    if (!LocationController::HasActiveCollectibles(page.name)) return Say("expedition_is_empty");
    InterfaceController::HidePopup();
    PlayerInfo::SetCurrentLevelMode(LevelMode::expedition);
    SceneTransition::SwitchToScene(page.name, {}, true);
}

// ---- mini-games and searches

std::vector<PreViewController::Page> PuzzlesAndHOPsPreviewController::FindPages() const {
    const AchievementsMgHoNamesContainer& names = AchievementsController::Instance->MgHoNamesContainer();
    std::vector<Page> pages;
    for (const std::string& name : AreSearches() ? names.HoNames() : names.MgNames())
        pages.push_back({name, SaverAdapter::CommonPlayerHasKey("replay_unlocked_" + name)});
    std::stable_partition(pages.begin(), pages.end(), [](const Page& page) { return page.isAvailable; });
    return pages;
}

void PuzzlesAndHOPsPreviewController::OnPageShown(const Page& page) {
    const std::string key = "replay_timer_" + page.name;
    const bool hasTime = page.isAvailable && SaverAdapter::CommonPlayerHasKey(key);
    _bestTimeObject->SetActive(hasTime);
    if (hasTime)
        _bestTimeText->SetText(LocalizationController::GetLocalizedString("BonusRoom", "mg_ho_best_time") + " " +
                               TimerMethods::ConvertSecondsToTimeString(SaverAdapter::CommonPlayerGetInt(key)));
}

void PuzzlesAndHOPsPreviewController::Select(const Page& page) {
    if (!page.isAvailable) return Say(AreSearches() ? "ho_replay_unavailable" : "mg_replay_unavailable");
    Replay::Begin(page.name);
}

REGISTER_COMPONENT(BonusChapterPreviewController);
REGISTER_COMPONENT(ExpeditionPreViewController);
REGISTER_COMPONENT(PuzzlesAndHOPsPreviewController);
