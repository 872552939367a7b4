#include "minigames/framework/staged_manager.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "engine/ui/canvas_group.h"
#include "interface/mg_panel_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "scenes/location_controller.h"
#include "scenes/panel_back_button.h"

// ---- the start

void MgStagedManager::OnEnabled() {
    if (_stageControllers.empty())
        for (AMgStageControllerBase* stage : Object().GetAllInChildren<AMgStageControllerBase>(Search::WithInactive))
            _stageControllers.emplace_back(stage);
    _stages.Init(_stageControllers, _needSaveAllStageStates);
    if (!_stages.Stages().empty()) _waitForLocationLoad = StartRoutine(WaitForLocation());
}

Routine MgStagedManager::WaitForLocation() {
    co_await Until([] { return LocationController::Current && !LocationController::Current->IsLoading(); });
    StartNewOrSavedGame();
}

void MgStagedManager::StartNewOrSavedGame() {
    StartGame(_needBlockMapLocations);
    if (!TryLoadState()) {
        AudioSystem::PlayEffectSound(CommonSounds::start_mmg);
        SetDefaultState();
    }
    _stages.Show();
    LoadGame();
}

bool MgStagedManager::TryLoadState() {
    if (!PlayerInfo::IsStory() || !SaverAdapter::HasKey(_mgName)) return false;
    if (_stages.SetState(ReadState(SaverAdapter::GetString(_mgName)))) return true;
    Report::Warning("what was saved of " + _mgName + " doesn't fit it; it begins anew");
    return false;
}

void MgStagedManager::LoadGame() {
    if (IsMgWon())
        _stages.ShowAsWon();
    else
        _stages.Begin();
}

void MgStagedManager::UpdateMgInfo() {
    MGPanelController* panel = Panel();
    if (!panel) return;
    const std::string text = _stages.Current().InfoString();
    if (!text.empty())
        panel->SetLocalizedMgInfo(text);
    else
        panel->SetMgInfo(_mgInfo + "_stage_" + std::to_string(State().CurrentStageIndex + 1));
}

// There is nothing left to skip, and the button shows it.
void MgStagedManager::OnLastStageSolved() {
    OnSolved();
    if (Panel() && PlayerInfo::IsStory() && !IsMgWon() && SkipHintTimerManager::IsSkipLoaded())
        SkipHintTimerManager::PlayPressedButtonClip(true);
}

// ---- play

// Its last stage is solved, and what is still to be seen of it goes on.
static bool IsTakingLeave(const StageLine& stages) {
    const bool isLast = &stages.Current() == stages.Stages().back();
    return isLast && !stages.Current().IsUnderWay() && InputLock::Get().IsHeldBy(&stages);
}

// Behind all moves: what waited for one that has just ended comes before the next press. Who wants to leave by then has
// won, and sees the rest of the end on the way.
void MgStagedManager::OnLateUpdate() {
    _stages.TakeUpPress();
    const bool isLeft = PanelBackButton::IsAwaited() && PlayerInfo::IsStory() && SceneKind::IsGame(MgName());
    if (isLeft && !IsMgWon() && IsTakingLeave(_stages)) GoToNextStage();
}

// ---- saving

void MgStagedManager::SaveState() {
    if (!PlayerInfo::IsStory()) return;
    SaverAdapter::SetString(_mgName, WriteState());
    SaverAdapter::Save();
}

std::string MgStagedManager::WriteState() const { return ToJson(State()); }

MgStagedState MgStagedManager::ReadState(const std::string& text) const {
    MgStagedState state;
    FromJson(text, state);
    return state;
}

// ---- the close-up

void MgStagedManager::OnOpenZone() {
    MgManager::OnOpenZone();
    if (auto* stage = dynamic_cast<IMgActiveZoneEventsHandler*>(&_stages.Current())) stage->OnOpenZone();
}

void MgStagedManager::OnPreCloseZone() {
    MgManager::OnPreCloseZone();
    if (auto* stage = dynamic_cast<IMgActiveZoneEventsHandler*>(&_stages.Current())) stage->OnPreCloseZone();
}

void MgStagedManager::OnDisabled() {
    _waitForLocationLoad.Stop();
    _stages.BreakOff();
}

// ---- MgStagedManagerResettable

void MgStagedManagerResettable::ResetMg() {
    if (!_stages.Current().IsUnderWay()) return;
    const auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(this));
    _stages.WhenAtRest([this, lock] {
        _resetTasksSequence.Run(_resetTasks, [this, lock] {
            StartAgain();
            lock->Release();
        });
    });
}

// A stage may have faded at its end, and nothing in its begin brings it back. If it waited unseen, its tasks know.
void MgStagedManagerResettable::StartAgain() {
    for (int i = State().CurrentStageIndex; i >= 0; --i) {
        if (auto* board = _stages.Stages()[i]->Object().Get<CanvasGroup>()) board->Restore();
        _stages.Stages()[i]->UndoTasks();
    }
    _stages.BreakOff();
    _stages.StartAgain();
    _stages.Show();
    LoadGame();
}

void MgStagedManagerResettable::OnDisabled() {
    _resetTasksSequence.Kill();
    MgStagedManager::OnDisabled();
}

REGISTER_COMPONENT(MgStagedManager);
REGISTER_COMPONENT(MgStagedManagerResettable);
REGISTER_COMPONENT(MgSingleStageManager);
