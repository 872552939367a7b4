#include "minigames/framework/mg_manager.h"

#include "core/analytics.h"
#include "core/helpers.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/pressed_through.h"
#include "engine/reflection/register.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "interface/mg_panel_controller.h"
#include "interface/obel_get_money_manager.h"
#include "interface/skip_hint_timer_manager.h"
#include "interface/tutorial_canvas.h"
#include "scenes/actions/hint_way.h"
#include "scenes/location_controller.h"
#include "scenes/replay.h"
#include "scenes/zone_controller_base.h"

bool MgManager::IsMgWon() const { return _winAction && PlayerInfo::IsEventDone(*_winAction); }

MGPanelController* MgManager::Panel() {
    return dynamic_cast<MGPanelController*>(InterfaceController::GetPanel("mgPanel"));
}

ZoneControllerBase* MgManager::ParentZone() const {
    return Object().GetInParents<ZoneControllerBase>(Search::WithInactive);
}

// ---- the beginning

void MgManager::OnCreated() {
    PressedThrough::Make(Object());
    if (_mgName.empty()) _mgName = Object().GetScene().Name();
    if (_mgInfo.empty()) _mgInfo = _mgName;
    if (!_winAction) _winAction = World::Get().Find("win_" + _mgName, Search::WithInactive);
}

void MgManager::StartGame(bool needBlockMapLocations) {
    const std::string sceneName = Object().GetScene().Name();
    _hasEnded = false;
    _isBigMg = SceneKind::IsGame(Helpers::ToLower(sceneName));
    if (_isBigMg && Helpers::ToLower(sceneName) != Helpers::ToLower(_mgName))
        Report::Warning(Object().Path() + " is called '" + _mgName + "', not as its scene");
    if (ZoneControllerBase* zone = ParentZone()) {
        zone->OnPreClose().Add(this, &MgManager::OnPreCloseZone);
        zone->OnOpen().Add(this, &MgManager::OnOpenZone);
    }

    if (!PlayerInfo::IsStory() || CheckIfPanelShouldBeShown()) {
        ShowPanel();
        ObelGetMoneyManager::StartTrackMgTime(_mgName);
        _runningTimerCoroutine.Stop();
        if (!PlayerInfo::IsStory())
            _runningTimerCoroutine = StartRoutine(TrackMgReplayTime());
        else if (_isBigMg)
            _runningTimerCoroutine = StartRoutine(OneMinuteTimer());
        if (PlayerInfo::IsStory() && needBlockMapLocations) _closedWays.Close();
    } else if (_isBigMg) {
        InterfaceController::ShowPanelRequest("inventoryPanel");  // it is won: the bar may not be there yet
    }
    Analytics::ReportOnly("StartProgression", {{"name", _mgName}});
}

bool MgManager::CheckIfPanelShouldBeShown() const {
    if (IsMgWon()) return false;
    if (_isBigMg) return true;
    return Object().IsActive() && !(LocationController::Current && LocationController::Current->IsLoading());
}

void MgManager::ShowPanel() {
    if (MGPanelController* panel = Panel()) {
        const Ref<MgManager> self = this;
        const auto tell = [self](void (MgManager::*what)()) {
            return [self, what] {
                if (self) (self.Get()->*what)();
            };
        };
        panel->SetSkipReset(tell(&MgManager::SkipFromPanel), tell(&MgManager::ResetMg),
                            [self] { return self && self->RefusesSkip(); });
    }
    InterfaceController::ShowPanelRequest("mgPanel");
}

// A small game does if the awards' list names it.
bool MgManager::CountsForAwards() const {
    const auto& awards = AchievementsController::Instance;
    return _isBigMg || (awards && awards->MgHoNamesContainer().Contains(Helpers::ToLower(_mgName)));
}

// It counts as finished with help.
void MgManager::SkipFromPanel() {
    if (CountsForAwards()) AchievementsController::CheckHintSkipAchievement(_mgName, true);
    SkipMg();
}

Routine MgManager::OneMinuteTimer() {
    _timer = 0;
    co_await Seconds(60);
    _timer = 61;
}

Routine MgManager::TrackMgReplayTime() {
    for (_mgReplayTime = 0;; _mgReplayTime += Clock::Get().Delta()) co_await NextFrame();
}

void MgManager::OnPreCloseZone() {
    ObelGetMoneyManager::PauseTrackMgTime();
    InterfaceController::ShowPanelRequest("inventoryPanel");
}

// ---- the end

void MgManager::EndGame() {
    if (std::exchange(_hasEnded, true)) return;
    ObelGetMoneyManager::StopAndCheckTrackMgTime();
    if (!PlayerInfo::IsStory()) {
        _runningTimerCoroutine.Stop();
        Replay::ShowTimes(_mgName, _mgReplayTime);
        AudioSystem::PlayEffectSound(CommonSounds::win_mg);
        return;
    }
    if (IsMgWon()) return;
    SkipHintTimerManager::RenewSkipPercent();
    SaverAdapter::CommonPlayerSetBool("replay_unlocked_" + _mgName, true);
    SaverAdapter::Save();
    CheckMgAchievementsOnWin();
    TutorialCanvas::FindOut("MGinfoTutorial");
    _closedWays.Open();
    AudioSystem::PlayEffectSound(CommonSounds::win_mg);
    InterfaceController::ShowPanelRequest("inventoryPanel");
    if (_winAction)
        AchievementsController::ExecuteWinEventAndGiveAchievements(*_winAction);
    else
        Report::Error(Object().Path() + " has no win action");
    SendOnEndAnalytics();
}

void MgManager::CheckMgAchievementsOnWin() {
    if (_isBigMg) {
        _runningTimerCoroutine.Stop();
        AchievementsController::CheckTimeAchievement(_mgName, _timer);
    }
    if (CountsForAwards()) AchievementsController::CheckHintSkipAchievement(_mgName, false);
}

void MgManager::OnDestroyed() {
    if (PlayerInfo::IsStory())
        ObelGetMoneyManager::PauseTrackMgTime();
    else
        ObelGetMoneyManager::DropTrackMgTime();
    if (_isBigMg) AchievementsController::CheckTimeAchievement(_mgName, 61);
}

void MgManager::ClearMgSave() const {
    if (!SaverAdapter::HasKey(_mgName)) return;
    SaverAdapter::DeleteKey(_mgName);
    SaverAdapter::Save();
}

void MgManager::SendOnEndAnalytics() const {
    Analytics::ReportFinished(_mgName);
    const bool hasSkipped = SaverAdapter::CommonPlayerGetInt("dtd_skip_used_count") > 0;
    Analytics::Report("CompleteMiniGame",
                      {{"mg_name", SceneTransition::CurrentSceneName()}, {"skip", hasSkipped ? "True" : "False"}});
}

// ---- hints

bool MgManager::IsHintable() {
    const HintWay way(Object());
    const bool isThere = !way.Zone() || way.Zone()->Object().IsActiveInHierarchy();
    return (isThere || way.IsOpen(HintWay::Item::Found)) && Object().IsActive() && !IsMgWon();
}

std::vector<SceneObject*> MgManager::GetHintTarget(bool& isResetHint) {
    isResetHint = false;
    const std::vector<SceneObject*> next = HintWay(Object()).NextThing(HintWay::Item::Found);
    if (next.empty()) Report::Warning(Object().Path() + " can't be hinted at: nothing leads to it");
    return next;
}

// ---- MgDummy

void MgDummy::OnEnabled() {
    if (_winAction) _winAction->SetActive(true);
}

REGISTER_COMPONENT(MgDummy);
