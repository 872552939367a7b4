#include "interface/achievements_controller.h"

#include "core/analytics.h"
#include "core/editions.h"
#include "core/helpers.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"

#include <algorithm>

namespace {

constexpr float Quick = 60, Fast = 180, NeverInTime = 301;  // seconds
const std::string FastRow = "HoInTimeRow";                  // "/" and a name for each scene found in time, in a row

std::string NoHelpKey(const std::string& name) { return name + "_noHelpAchievement"; }
std::string TimeKey(const std::string& name) { return name + "_timeCounterAchievement"; }

using enum ACHIEVEMENTTYPE;

const std::pair<int, ACHIEVEMENTTYPE> HoFast[] = {{3, THREEHOFAST}, {5, FIVEHOFAST}, {10, TENHOFAST}};

struct HoPickItemAchievementInfo {
    int ItemsCount;
    float Time;  // within which so many were found
    ACHIEVEMENTTYPE AchievementType;
};
constexpr HoPickItemAchievementInfo HoPickItems[] = {{3, 3, THREEITEMSEC}, {5, 5, FIVEITEMSEC}, {10, 10, TENITEMSEC}};
constexpr std::size_t MostTimes = 10;

std::vector<std::string> NamesInRow() {
    std::vector<std::string> names;
    for (const char letter : SaverAdapter::CommonPlayerGetString(FastRow))
        if (letter == '/')
            names.emplace_back();
        else if (!names.empty())
            names.back() += letter;
    return names;
}

}  // namespace

// ---- life

void AchievementsController::OnCreated() {
    SoleInstance::OnCreated();
    if (Instance != this) return;
    if (_mgHoNamesContainer) _names = *_mgHoNamesContainer;
    _names.FillIn();
    _names.AddCloseUpMgs(_closeUpMgNames);
    _mgNoSkip = {{1, ONEMGNOSKIP}, {3, THREEMGNOSKIP}, {5, FIVEMGNOSKIP}, {10, TENMGNOSKIP}};
    _hoNoHint = {{1, ONEHONOHINT}, {3, THREEHONOHINT}, {5, FIVEHONOHINT}, {10, TENHONOHINT}};
    AddStepForAll(_mgNoSkip, static_cast<int>(_names.AllMgNames().size()), ALLMGNOSKIP);
    AddStepForAll(_hoNoHint, static_cast<int>(_names.HoNames().size()), ALLHONOHINT);
    PlayerInfo::OnPlayerChanged.Add(this, &AchievementsController::ReportEndOfContent);
}

void AchievementsController::AddStepForAll(Steps& steps, int count, ACHIEVEMENTTYPE type) {
    const auto same = std::find_if(steps.begin(), steps.end(), [&](const auto& step) { return step.first == count; });
    if (same == steps.end()) return steps.emplace_back(count, type), void();
    const AchievementData* award = Container()[same->second];
    Report::Warning("AchievementsController: the award for all " + std::to_string(count) +
                    " can't be added, since it is the same as " + (award ? award->Name() : "another one"));
}

void AchievementsController::Load() {
    _isLoaded = true;
    if (IsRecording() && PlayerInfo::IsStory()) GiveWhatIsDue();
}

void AchievementsController::GiveWhatIsDue() {
    for (const auto* names : {&_names.MgNames(), &_names.HoNames()}) {
        if (!names->empty()) GiveHintSkipAchievement(names->front());
        for (const std::string& name : *names) GiveTimeAchievements(name);
    }
}

bool AchievementsController::IsRecording() {
    return Instance && EditionManager::CurrentEdition() != EditionType::StandardEdition;
}

// ---- one award

std::string AchievementsController::KeyOf(ACHIEVEMENTTYPE type) {
    return "Achievement_" + std::to_string(static_cast<int>(type));
}

bool AchievementsController::IsEarned(ACHIEVEMENTTYPE type) { return SaverAdapter::CommonPlayerHasKey(KeyOf(type)); }

void AchievementsController::GiveAchievement(ACHIEVEMENTTYPE type) {
    if (!IsRecording() || IsEarned(type)) return;
    SaverAdapter::CommonPlayerSetInt(KeyOf(type), 1);
    SaverAdapter::Save();
    const AchievementData* award = Instance->Container()[type];
    if (!award) return Report::Error("Achievement: " + std::to_string(static_cast<int>(type)) + " not found");
    std::string name = award->Name();
    if (const auto end = name.find("_name"); end != std::string::npos) name.erase(end, sizeof "_name" - 1);
    Analytics::Report("GotAchievs", {{"achiev_name", name}});
    InterfaceController::ShowAchievementRequest({Instance->_container, award});
}

bool AchievementsController::CanBeEarned(ACHIEVEMENTTYPE type) {
    if (!Instance) return false;
    const auto& [games, searches] = std::pair(Instance->_names.AllMgNames().size(), Instance->_names.HoNames().size());
    const std::pair<Steps, std::size_t> kinds[] = {{Instance->_mgNoSkip, games},
                                                   {Instance->_hoNoHint, searches},
                                                   {{std::begin(HoFast), std::end(HoFast)}, searches}};
    for (const auto& [steps, count] : kinds)
        for (const auto& [needed, award] : steps)
            if (award == type) return needed <= static_cast<int>(count);
    return type != ALLMGNOSKIP && type != ALLHONOHINT;  // which may be the same as another one
}

// ---- without help

bool AchievementsController::IsKnown(const std::string& name) const {
    if (_names.Contains(name)) return true;
    Report::Warning("Object " + name + " is not included in achievements or name is incorrect.");
    return false;
}

void AchievementsController::CheckHintSkipAchievement(const std::string& givenName, bool wasUsedHintSkip) {
    const std::string name = Helpers::ToLower(givenName);
    if (!IsRecording() || !Instance->IsKnown(name)) return;
    const std::string key = NoHelpKey(name);
    if (wasUsedHintSkip) {
        if (!SaverAdapter::HasKey(key)) SaverAdapter::SetInt(key, 0);
    } else if (!SaverAdapter::CommonPlayerHasKey(key) && !SaverAdapter::HasKey(key)) {
        SaverAdapter::CommonPlayerSetInt(key, 1);
    }
    SaverAdapter::Save();
}

void AchievementsController::GiveHintSkipAchievement(const std::string& name) {
    if (!IsRecording()) return;
    int count = 0;
    for (const std::string& one : Instance->_names.NamesLike(name))
        count += SaverAdapter::CommonPlayerGetInt(NoHelpKey(one));
    for (const auto& [needed, type] :
         AchievementsMgHoNamesContainer::IsHo(name) ? Instance->_hoNoHint : Instance->_mgNoSkip)
        if (count >= needed) GiveAchievement(type);
}

// ---- in time

void AchievementsController::CheckTimeAchievement(const std::string& givenName, float seconds) {
    const std::string name = Helpers::ToLower(givenName);
    if (!IsRecording() || !Instance->IsKnown(name)) return;
    const std::string help = NoHelpKey(name), time = TimeKey(name);
    if (SaverAdapter::GetInt(help, 1) < 1) seconds = NeverInTime;

    if (AchievementsMgHoNamesContainer::IsHo(name)) {
        const std::vector<std::string> row = NamesInRow();
        if (seconds < Fast && std::find(row.begin(), row.end(), name) == row.end())
            SaverAdapter::CommonPlayerSetString(FastRow, SaverAdapter::CommonPlayerGetString(FastRow) + "/" + name);
        else if (seconds > Fast && !SaverAdapter::HasKey(help) && !SaverAdapter::CommonPlayerHasKey(help))
            SaverAdapter::CommonPlayerSetString(FastRow, "");
    }

    // The first time counts.
    if (seconds >= Quick) {
        if (!SaverAdapter::HasKey(time)) SaverAdapter::SetFloat(time, seconds);
    } else if (!SaverAdapter::CommonPlayerHasKey(time) && !SaverAdapter::HasKey(time)) {
        SaverAdapter::CommonPlayerSetFloat(time, seconds);
    }
    SaverAdapter::Save();
}

void AchievementsController::GiveTimeAchievements(const std::string& name) {
    if (!IsRecording()) return;
    const bool isHo = AchievementsMgHoNamesContainer::IsHo(name);
    const float slow = isHo ? SaverAdapter::GetFloat(TimeKey(name), NeverInTime) : NeverInTime;
    if (SaverAdapter::CommonPlayerGetFloat(TimeKey(name), slow) < Quick)
        GiveAchievement(isHo ? ONEMINUTEHO : ONEMINUTEMG);
    if (!isHo) return;
    const int length = static_cast<int>(NamesInRow().size());
    for (const auto& [needed, type] : HoFast)
        if (length == needed) GiveAchievement(type);
}

// ---- while searching

void AchievementsController::GiveHONoMissclickAchievement(const std::string& name) {
    if (!IsRecording()) return;
    const std::string key = name + "_missclicked";
    if (!SaverAdapter::GetBool(key)) return GiveAchievement(NOMISSCLICKHO);
    SaverAdapter::DeleteKey(key);
    SaverAdapter::Save();
}

void AchievementsController::CheckFastItemFoundHOAchievements() {
    if (!IsRecording()) return;
    std::vector<double>& times = Instance->hoPickItemsTimingList;
    times.insert(times.begin(), Clock::Get().RealNow());
    if (times.size() > MostTimes) times.pop_back();
    for (const HoPickItemAchievementInfo& info : HoPickItems)
        if (std::ssize(times) >= info.ItemsCount && times.front() - times[info.ItemsCount - 1] <= info.Time)
            GiveAchievement(info.AchievementType);
}

// ---- the win of a mini-game

void AchievementsController::ExecuteWinEventAndGiveAchievements(SceneObject& winEvent) {
    if (auto* steps = Instance ? winEvent.Get<IWinEvent>() : nullptr) {
        Instance->_winEventSceneName = Helpers::ToLower(winEvent.GetScene().Name());
        Instance->_winEvent = steps->Ended().Listen([] {
            if (Instance) Instance->OnWinEventComplete();
        });
    }
    winEvent.SetActive(true);
}

void AchievementsController::OnWinEventComplete() {
    _winEvent.End();
    const std::string name = std::exchange(_winEventSceneName, "");
    GiveHintSkipAchievement(name);
    GiveTimeAchievements(name);
}

// ---- everything

void AchievementsController::CompleteAllAchievements() {
    if (!IsRecording()) return;
    const AchievementsMgHoNamesContainer& all = Instance->_names;
    for (const std::string& name : all.AllMgNames()) CheckHintSkipAchievement(name, false);
    for (const std::string& name : all.HoNames()) CheckHintSkipAchievement(name, false);
    for (const auto* names : {&all.MgNames(), &all.HoNames()})
        for (const std::string& name : *names) CheckTimeAchievement(name, 0);
    Instance->GiveWhatIsDue();
    for (int i = 0; i < Instance->Container().Count(); ++i) GiveAchievement(Instance->Container()[i].Type());
}

void AchievementsController::ReportEndOfContent() {
    const std::string sentKey = "Send_EndContent_Analytics";
    if (!EditionManager::IsBonusContentAvailable() || !PlayerInfo::IsBonusLevelComplete() ||
        SaverAdapter::CommonPlayerHasKey(sentKey))
        return;
    for (int i = 0; i < Container().Count(); ++i)
        if (const ACHIEVEMENTTYPE type = Container()[i].Type(); CanBeEarned(type) && !IsEarned(type)) return;
    Analytics::Report("EndContent");
    SaverAdapter::CommonPlayerSetBool(sentKey, true);
    SaverAdapter::Save();
}

REGISTER_COMPONENT(AchievementsController);
