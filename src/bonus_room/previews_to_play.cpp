#include "bonus_room/previews_to_play.h"

#include "bonus_room/replays.h"
#include "core/analytics.h"
#include "core/editions.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/time_texts.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/interface_controller.h"
#include "scenes/location_controller.h"
#include "scenes/replay.h"

#include <algorithm>

namespace {

void Say(const char* key) {
    InterfaceController::OpenMessageWindow(LocalizationController::GetLocalizedString("BonusRoom", key), true);
}

}  // namespace

// ---- the bonus chapter

std::vector<PreViewController::Page> BonusChapterPreviewController::FindPages() const {
    return {{PlayerInfo::Instance->FirstSceneBonusLevel, PlayerInfo::IsBonusLevelAvailable(), _backgroundImage}};
}

void BonusChapterPreviewController::Select(const Page& page) {
    if (!page.isAvailable) return Say("bonus_chapter_not_available");
    Analytics::Report("PlayPG", {{"paidgame_type", "bg"}, {"paidgame_id", " "}});
    if (!PlayerInfo::IsTold(LevelMode::bonus)) return StartBonusGame();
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
    const auto places = Assets::Get().Load<ExpeditionContainer>("ExpeditionContainer");
    if (!places) return pages;
    for (const auto& place : places->Backs())
        pages.push_back({place.Name, PlayerInfo::IsBonusLevelAvailable(), place.Miniback});
    for (const auto& place : places->BacksBonus())
        pages.push_back({place.Name, PlayerInfo::IsBonusLevelComplete(), place.Miniback});
    return pages;
}

// Where nobody has been yet, something may lie.
static bool IsKnownToBeEmpty(const std::string& place) {
    return SaverAdapter::CommonPlayerHasKey(place + "_collectibles") &&
           !LocationController::HasActiveCollectibles(place);
}

void ExpeditionPreViewController::Select(const Page& page) {
    const auto& ofStory = Assets::Get().Load<ExpeditionContainer>("ExpeditionContainer")->Backs();
    if (!page.isAvailable)
        return Say(std::ranges::find(ofStory, page.name, &MgHoReplaysContainer::ReplayPreview::Name) != ofStory.end()
                       ? "expedition_replay_unavailable"
                       : "expedition_replay_unavailable_bonus");
    if (IsKnownToBeEmpty(page.name)) return InterfaceController::ShowBbtRequest("expedition_is_empty");
    InterfaceController::HidePopup();
    PlayerInfo::SetCurrentLevelMode(LevelMode::expedition);
    SceneTransition::SwitchToScene(page.name, {}, true);
}

// ---- mini-games and searches

std::vector<PreViewController::Page> PuzzlesAndHOPsPreviewController::FindPages() const {
    std::vector<Page> pages;
    const std::string key = AreSearches() ? "HoReplaysContainer" : "MgReplaysContainer";
    if (const auto games = Assets::Get().Load<MgHoReplaysContainer>(key))
        for (const auto& [name, picture] : games->Previews())
            pages.push_back({name, SaverAdapter::CommonPlayerHasKey("replay_unlocked_" + name), picture});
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
