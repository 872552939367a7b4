#include "hidden_objects/classic/ho_controller.h"

#include "core/analytics.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "interface/obel_get_money_manager.h"
#include "scenes/replay_end.h"
#include "scenes/zz_controller.h"

namespace {

constexpr float TooLong = 301;  // for the awards: it wasn't finished in time, or not in one go

bool IsStory() { return PlayerInfo::Instance && PlayerInfo::Instance->IsStoryMode; }

}  // namespace

bool HOController::IsSaving() const { return IsStory(); }

// ---- the beginning

void HOController::OnStarted() {
    if (!HOManager::IsComplete()) return Report::Error(Object().Path() + " can't be played without its panels");
    _sceneName = SceneTransition::CurrentSceneName();
    _hOName = Object().GetScene().Name();
    Analytics::ReportOnly("StartProgression", {{"name", _hOName}});

    for (ZZController* closeUp : World::Get().FindAll<ZZController>(Search::WithInactive)) {
        closeUp->OnOpen().Add(this, &HOController::UpdateLockedTaskIndication);
        closeUp->OnClose().Add(this, &HOController::UpdateLockedTaskIndication);
    }
    childZonesOfScene = HOManager::AddAndInitAndReturnWithounParentHOZones();

    InitStages();
    AddBackMissClickArea();
    if (IsHOActive())
        Begin();
    else
        ShowWhatWasDone();
}

bool HOController::IsHOActive() const {
    const auto isDone = [&](const SceneObject& event) { return PlayerInfo::IsEventDone(_sceneName, event.Name()); };
    for (const auto& event : EventsBeforeStartHO)
        if (event && !isDone(*event)) return false;
    return WinObject && !isDone(*WinObject);
}

void HOController::Begin() {
    HOManager::SetCurrentHO(this);
    if (IsStory() && isBlockMapLocations) _closedWays.Close();
    _startTime = Clock::Get().Now();
    PlayFirstOpenStage();
    for (std::size_t later = _currentStage + 1; later < HOStages.size(); ++later)
        HOStages[later]->CompletePreviousTasks(false);
}

// What no thing of the scene catches was pressed in vain.
void HOController::AddBackMissClickArea() const {
    static const std::string Name = "BackMissClickArea";
    if (!World::Get().Find(Name)) {
        SceneObject& area = World::Get().Create(Name, Object().GetScene());
        area.SetLocalPosition({0, 0, 101});
        area.AddComponent<BoxCollider2D>().SetSize({1366, 768});
        area.AddComponent<HOMissClickArea>();
    }
    for (const ZZController* closeUp : World::Get().FindAll<ZZController>(Search::WithInactive))
        if (!closeUp->Object().Get<HOMissClickArea>()) closeUp->Object().AddComponent<HOMissClickArea>();
}

// ---- the end

float HOController::SecondsPlayed() const { return static_cast<float>(Clock::Get().Now() - _startTime); }

void HOController::PreWin() {
    if (!IsStory()) return;
    AchievementsController::CheckHintSkipAchievement(_hOName, false);
    AchievementsController::CheckTimeAchievement(_hOName, SecondsPlayed());
}

void HOController::Win() {
    SaverAdapter::CommonPlayerSetBool("replay_unlocked_" + _hOName, true);
    SaverAdapter::Save();
    ObelGetMoneyManager::CheckHOMissClickCount();
    if (IsStory())
        HOControllerBase::Win();
    else
        ReplayEnd::ShowTimes(_hOName, SecondsPlayed());
    OnHOClose();
}

void HOController::PressWinOkButton() {
    InterfaceController::ShowPanelRequest("inventoryPanel");
    HOControllerBase::PressWinOkButton();
    if (!IsStory()) return;
    AchievementsController::GiveHintSkipAchievement(_hOName);
    AchievementsController::GiveTimeAchievements(_hOName);
    AchievementsController::GiveHONoMissclickAchievement(_hOName);
    _closedWays.Open();
}

void HOController::OnHOClose() {
    if (IsStory()) AchievementsController::CheckTimeAchievement(_hOName, TooLong);  // the first time counts
    StopPlaying();
    for (const auto& stage : HOStages) stage->OnHOClose();
    if (HOManager::CurrentHO() == this) {
        HOManager::SetCurrentHO(nullptr);
        HOManager::InvokeOnHoClose();
    }
    if (_isStopAllVoicesOnHOClose) AudioSystem::StopAllVoices(false);
}

void HOController::OnDisabled() {
    if (HOManager::CurrentHO() == this) OnHOClose();
    _closedWays.Open();
    StagedHOController::OnDisabled();
}

// ---- what others ask

SceneObjects HOController::GetHintInfo() {
    AchievementsController::CheckHintSkipAchievement(_hOName, true);
    return StagedHOController::GetHintInfo();
}

void HOController::CheckFastItemFoundHOAchievements() {
    if (IsStory()) AchievementsController::CheckFastItemFoundHOAchievements();
}

int HOController::Sum(int (HOStageBase::*value)() const) const {
    int sum = 0;
    for (const auto& stage : HOStages) sum += (stage.get()->*value)();
    return sum;
}

int HOController::GetTotalValueForCounter(bool isForOnlyCurrentStage) const {
    if (!isForOnlyCurrentStage) return Sum(&HOStageBase::GetTotalValueForCounter);
    return CurrentStage() ? CurrentStage()->GetTotalValueForCounter() : 0;
}

int HOController::GetCurrentValueForCounter(bool isForOnlyCurrentStage) const {
    if (!isForOnlyCurrentStage) return Sum(&HOStageBase::GetCurrentValueForCounter);
    return CurrentStage() ? CurrentStage()->GetCurrentValueForCounter() : 0;
}

int HOController::GetTotalCorrectClicksCount() const { return Sum(&HOStageBase::GetTotalCorrectClicksCount); }
int HOController::GetCurrentCorrectClicksCount() const { return Sum(&HOStageBase::GetCurrentCorrectClicksCount); }

std::string HOController::GetName() { return SceneTransition::CurrentSceneName(); }
bool HOController::IsHintable() { return Object().IsActive() && IsHOActive(); }

std::vector<SceneObject*> HOController::GetHintTarget(bool& isResetHint) {
    isResetHint = false;
    Report::Warning("HOController: something went wrong");
    return {};
}

REGISTER_COMPONENT(HOController);
