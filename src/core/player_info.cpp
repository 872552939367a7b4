#include "core/player_info.h"

#include "core/analytics.h"
#include "core/bits.h"
#include "core/editions.h"
#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/start_report.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"

#include <algorithm>

void PlayerInfo::OnCreated() {
    SoleInstance::OnCreated();
    OnLoaded();
}

void PlayerInfo::OnDestroyed() {
    if (Instance == this) {
        s_currentLevelMode = LevelMode::none;
        s_isBonusLevelAvailable = s_isBonusLevelComplete = false;
    }
    SoleInstance::OnDestroyed();
}

// ---- the profile

void PlayerInfo::LoadPlayer(int playerIndex) {
    SaverAdapter::LoadPlayerFile(playerIndex);
    _playerName = SaverAdapter::CommonPlayerGetString(SaverAdapter::NameKey);
    _playerIndex = playerIndex;
    if (EditionManager::IsBonusContentAvailable()) RefreshBonusLevel();
    SetCurrentLevelMode(LevelMode::none);
    OnPlayerChanged();

    SaverAdapter::CommonSetInt("session_count", SaverAdapter::CommonGetInt("session_count") + 1);
    SaverAdapter::CommonSave();
    StartRoutine(ReportStart());
}

void PlayerInfo::RefreshBonusLevel() {
    if (!SaverAdapter::CommonPlayerGetBool("bonuslevel_is_available") && IsOver(LevelMode::standart)) {
        SetIsBonusLevelAvailable(true);
        OnChapterFinished("menu_complete_standart_game");
    }
    s_isBonusLevelAvailable = SaverAdapter::CommonPlayerGetBool("bonuslevel_is_available");
    if (!SaverAdapter::CommonPlayerGetBool("bonuslevel_is_complete") && IsOver(LevelMode::bonus)) {
        SetIsBonusLevelComplete(true);
        OnChapterFinished("menu_complete_bonus_game");
    }
    s_isBonusLevelComplete = SaverAdapter::CommonPlayerGetBool("bonuslevel_is_complete");
}

bool PlayerInfo::IsOver(LevelMode chapter) {
    const bool isBonus = chapter == LevelMode::bonus;
    return IsEventDone(isBonus ? Instance->LastLocationInBonusProgress : Instance->LastLocationInStandartProgress,
                       isBonus ? Instance->LastEventInBonusProgress : Instance->LastEventInStandartProgress, chapter);
}

bool PlayerInfo::IsTold(LevelMode chapter) { return IsOver(chapter) && AreCreditsSeen(chapter); }

static const char* EndOf(LevelMode chapter) { return chapter == LevelMode::bonus ? "FinishBG" : "EndGame"; }

void PlayerInfo::SetAreCreditsSeen(bool areSeen) {
    SaverAdapter::SetBool(EndOf(s_currentLevelMode), areSeen);
    SaverAdapter::Save();
}

bool PlayerInfo::AreCreditsSeen(Mode chapter) {
    return SaverAdapter::GetBool(EndOf(chapter.value_or(s_currentLevelMode)), false, chapter);
}

void PlayerInfo::SetIsBonusLevelAvailable(bool isAvailable) {
    if (!SaverAdapter::IsPlayerFileLoaded()) return;
    SaverAdapter::CommonPlayerSetBool("bonuslevel_is_available", isAvailable);
    SaverAdapter::Save();
    s_isBonusLevelAvailable = isAvailable;
}

void PlayerInfo::SetIsBonusLevelComplete(bool isComplete) {
    if (!SaverAdapter::IsPlayerFileLoaded()) return;
    SaverAdapter::CommonPlayerSetBool("bonuslevel_is_complete", isComplete);
    SaverAdapter::Save();
    s_isBonusLevelComplete = isComplete;
}

// ---- the scene to go on in

void PlayerInfo::SetCurrentScene(const std::string& sceneName) {
    if (sceneName.empty()) return;
    SaverAdapter::SetString(CurrentSceneKey(), sceneName);
    SaverAdapter::Save();
}

// A save may have been changed by hand: a menu or a film alone has no way out. The end of the story has.
std::string PlayerInfo::GetCurrentScene() const {
    const std::string scene = SaverAdapter::GetString(CurrentSceneKey());
    const bool isMenu = SceneTransition::IsMenuLocation(scene) && !SceneKind::IsEnd(scene);
    return scene.empty() || isMenu || scene.starts_with("film_") ? FirstScene() : scene;
}

std::string PlayerInfo::FirstScene() const {
    switch (s_currentLevelMode) {
        case LevelMode::standart:
            return FirstSceneStandartLevel;
        case LevelMode::bonus:
            return FirstSceneBonusLevel;
        case LevelMode::bonusRoom:
            return "BonusRoom";
        default:
            return "";
    }
}

// ---- events

namespace {

// Where an event of a location is stored: none if the location doesn't know it.
struct EventBit {
    std::string key;
    int mask;
};

std::optional<EventBit> FindEvent(const std::string& location, const std::string& event, const std::string& asker) {
    std::string problem;
    const std::string names = SaverAdapter::CommonPlayerGetString(location + "_events", "[]");
    const Json list = Json::Parse(names, problem);
    if (const Json::List* events = list.AsList()) {
        const int index = static_cast<int>(std::find(events->begin(), events->end(), Json(event)) - events->begin());
        if (index < static_cast<int>(events->size()))
            return EventBit{location + std::to_string(index / 32), Bits::GetBit(index % 32)};
    }
    Report::Warning(asker + " " + location + " does not contain '" + event + "' event. Check eventName");
    return {};
}

}  // namespace

bool PlayerInfo::IsEventDone(const std::string& locationName, const std::string& eventName, Mode levelMode) {
    if (!SaverAdapter::CommonPlayerHasKey(locationName + "_events")) return false;
    const std::optional<EventBit> bit = FindEvent(locationName, eventName, "IsEventDone: location");
    return bit && BitOperations::Contains(SaverAdapter::GetInt(bit->key, 0, levelMode), bit->mask);
}

bool PlayerInfo::IsEventDone(const SceneObject& eventObject) {
    return IsEventDone(GetEventObjectSaveDestination(eventObject), eventObject.Name());
}

std::vector<std::string> PlayerInfo::EventsDone(const std::string& locationName) {
    std::vector<std::string> done;
    const std::vector<std::string> events = SavedLists::Texts(locationName + "_events");
    int bits = 0;
    for (int i = 0; i < std::ssize(events); ++i) {
        if (i % 32 == 0) bits = SaverAdapter::GetInt(locationName + std::to_string(i / 32));
        if (BitOperations::Contains(bits, Bits::GetBit(i % 32))) done.push_back(events[i]);
    }
    return done;
}

bool PlayerInfo::HasHappened(const std::string& locationName, const std::string& eventName) {
    const std::vector<std::string> done = EventsDone(locationName);
    return std::find(done.begin(), done.end(), eventName) != done.end();
}

void PlayerInfo::SetEventDone(const std::string& eventName, const std::string& destination, bool addBit,
                              Mode levelMode) {
    const std::string location = destination.empty() ? SceneTransition::CurrentSceneName() : destination;
    // A place writes down its events on arrival, but what is done for it elsewhere may come before.
    const bool isElsewhere = location != SceneTransition::CurrentSceneName() && Scenes::Exists(location);
    if (isElsewhere && !SaverAdapter::CommonPlayerHasKey(location + "_events"))
        SavedLists::Add(location + "_events", {eventName});
    const std::optional<EventBit> bit = FindEvent(location, eventName, "SetEventDone: Location");
    if (!bit) return;
    const int done = SaverAdapter::GetInt(bit->key, 0, levelMode);
    SaverAdapter::SetInt(
        bit->key, addBit ? BitOperations::Add(done, bit->mask) : BitOperations::Remove(done, bit->mask), levelMode);
    SaverAdapter::Save();
    Analytics::Report(s_currentLevelMode == LevelMode::bonus ? "GameProgressBonus" : "GameProgressMain",
                      {{"progress_name", eventName}});
    LastCompletedEventName = eventName;
    OnEventSaved(eventName);
}

void PlayerInfo::SetEventDone(const SceneObject& eventObject) {
    SetEventDone(eventObject.Name(), GetEventObjectSaveDestination(eventObject));
}

// Things inside the close-up of an inventory item count for the item, wherever it is carried.
std::string PlayerInfo::GetEventObjectSaveDestination(const SceneObject& object) {
    if (World::Get().IsKept(object))
        if (const auto* place = object.GetInParents<ICarriedPlace>(Search::WithInactive)) return place->PlaceName();
    return object.GetScene().Name();
}

// ---- what is open

void PlayerInfo::SetActiveZone(const Ref<ZoneControllerBase>& zone) {
    _activeZone = zone;
    OnActiveZoneChanged();
}

void PlayerInfo::ResetLocationVariables() {
    OnCloseAllOpen();
    _activeZone = nullptr;
    ActiveNote = nullptr;
    ActiveInteractive = nullptr;
}

REGISTER_COMPONENT(PlayerInfo);
