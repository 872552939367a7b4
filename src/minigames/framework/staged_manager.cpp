#include "minigames/framework/staged_manager.h"

#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "interface/mg_panel_controller.h"
#include "kits/sounds.h"
#include "scenes/location_controller.h"

// What the player does runs through here in the order of this file. From a stage's win to the moment the next
// one can be played, during a skip and during a reset the manager holds the input lock.
//
// The close-up may be closed at any moment. Then all that is under way ends without a trace, and opening it
// again starts the game from its saved state, which is written before anything is shown.

std::function<void()> MgStagedManager::Then(void (MgStagedManager::*step)()) {
    const Ref<MgStagedManager> self = this;
    return [self, step, run = _run] {
        if (self && self->_run == run) (self.Get()->*step)();
    };
}

// ---- the start

void MgStagedManager::OnEnabled() {
    if (std::erase(_stageControllers, nullptr) > 0) Report::Error(Object().Path() + " lists stages that aren't there");
    if (_stageControllers.empty()) {
        Report::Error(Object().Path() + " has no stages");
        return;
    }
    Init();
    _waitForLocationLoad = StartRoutine(WaitForLocation());
}

void MgStagedManager::Init() {
    if (std::exchange(_isInitialized, true)) return;
    for (const auto& stage : _stageControllers) stage->Init();
}

Routine MgStagedManager::WaitForLocation() {
    co_await Until([] { return LocationController::Current && !LocationController::Current->IsLoading(); });
    StartNewOrSavedGame();
}

void MgStagedManager::StartNewOrSavedGame() {
    MgManager::StartGame(_needBlockMapLocations);
    if (!TryLoadState()) {
        AudioSystem::PlayEffectSound(CommonSounds::start_mmg);
        SetDefaultState();
    }
    SetStateToStageControllers();
    DressStages();
    LoadGame();
}

bool MgStagedManager::TryLoadState() {
    if (!IsStory() || !SaverAdapter::HasKey(_mgName)) return false;
    _state = {};
    FromJson(SaverAdapter::GetString(_mgName), _state);
    if (_state.Fits(LastStage() + 1)) return true;
    Report::Warning("what was saved of " + _mgName + " doesn't fit it; it begins anew");
    return false;
}

void MgStagedManager::SetDefaultState() {
    _state.Initialize(LastStage() + 1);
    StoreDefaultStateOfCurrentStage();
}

void MgStagedManager::StoreDefaultStateOfCurrentStage() {
    _state.SerializeCurrentStageState(CurrentStageController().GetSerializedDefaultState());
    SaveState();
}

void MgStagedManager::SaveState() {
    if (!IsStory()) return;
    SaverAdapter::SetString(_mgName, ToJson(_state));
    SaverAdapter::Save();
}

void MgStagedManager::SetStateToStageControllers() {
    if (_needSaveAllStageStates)
        for (int i = 0; i < _state.CurrentStageIndex; ++i) {
            const std::string& state = _state.GetSerializedStageState(i);
            if (!state.empty())
                _stageControllers[i]->SetSerializedState(state);
            else
                Report::Error("Tried to load stage " + std::to_string(i) + ", but state is invalid!");
        }
    SetStateToCurrentStageController();
}

void MgStagedManager::SetStateToCurrentStageController() {
    CurrentStageController().SetSerializedState(_state.GetSerializedCurrentStageState());
}

// Those behind the player look finished, the others as if nobody had been there.
void MgStagedManager::DressStages() {
    for (int i = 0; i <= LastStage(); ++i)
        if (i < _state.CurrentStageIndex)
            _stageControllers[i]->LoadSteps();
        else
            _stageControllers[i]->InitBeginTasks();
}

void MgStagedManager::LoadGame() {
    if (IsMgWon()) {
        CurrentStageController().LoadSteps();
        return;
    }
    SubscribeStage();
    UpdateMgInfo();
    CurrentStageController().BeginStage(Then(&MgStagedManager::AfterBeginTasksOnLoad));
}

void MgStagedManager::SubscribeStage() {
    AMgStageControllerBase& stage = CurrentStageController();
    stage.OnStateUpdate.Add(this, &MgStagedManager::UpdateStageState);
    stage.OnStageCompleted.Add(this, &MgStagedManager::CheckWin);
    stage.OnStageFailed.Add(this, &MgStagedManager::FailStage);
    stage.OnSkipEnded.Add(this, &MgStagedManager::EndSkip);
}

void MgStagedManager::UnsubscribeStage() {
    AMgStageControllerBase& stage = CurrentStageController();
    stage.OnStateUpdate.Remove(this, &MgStagedManager::UpdateStageState);
    stage.OnStageCompleted.Remove(this, &MgStagedManager::CheckWin);
    stage.OnStageFailed.Remove(this, &MgStagedManager::FailStage);
    stage.OnSkipEnded.Remove(this, &MgStagedManager::EndSkip);
}

void MgStagedManager::UpdateMgInfo() {
    MGPanelController* panel = Panel();
    if (!panel) return;
    const std::string text = CurrentStageController().InfoString();
    if (text.empty())
        panel->SetMgInfo(_mgInfo + "_stage_" + std::to_string(_state.CurrentStageIndex + 1));
    else
        panel->SetLocalizedMgInfo(text);
}

// A skip that was broken off goes on: with the stage in which it was, or with the next one if that belongs
// to the chain.
void MgStagedManager::AfterBeginTasksOnLoad() {
    if (_state.SkippingStageIndex == -1) return LetPlay();
    if (_state.SkippingStageIndex != _state.CurrentStageIndex) {
        const bool goesOn = CurrentStageController().IsSkippableInChain;
        _state.SkippingStageIndex = goesOn ? _state.CurrentStageIndex : -1;
        SaveState();
        if (!goesOn) return LetPlay();
    }
    LockInput();
    SkipCurrentStage(true);
}

// ---- play

// Unless it is solved already.
void MgStagedManager::LetPlay() {
    UnlockInput();
    if (CurrentStageController().CheckWin())
        CheckWin();
    else
        CurrentStageController().StartRun();
}

void MgStagedManager::UpdateStageState(const std::string& state) {
    _state.SerializeCurrentStageState(state);
    SaveState();
}

void MgStagedManager::CheckWin() {
    if (!CurrentStageController().CheckWin()) return;
    LockInput();
    EndCurrentStage();
}

void MgStagedManager::EndCurrentStage() {
    UnsubscribeStage();
    CurrentStageController().EndStage(Then(&MgStagedManager::GoToNextStage));
}

void MgStagedManager::GoToNextStage() {
    if (_state.CurrentStageIndex < LastStage()) {
        ++_state.CurrentStageIndex;
        StoreDefaultStateOfCurrentStage();
        UpdateMgInfo();
        SetStateToCurrentStageController();
        BeginCurrentStage();
    } else {
        _state.SkippingStageIndex = -1;
        SaveState();
        UnlockInput();
        Win();
    }
}

void MgStagedManager::BeginCurrentStage() {
    SubscribeStage();
    CurrentStageController().BeginStage(Then(&MgStagedManager::AfterBeginTasks));
    if (_needSaveAllStageStates) return;
    for (int i = 0; i < _state.CurrentStageIndex; ++i) _state.ClearStageState(i);
    SaveState();
}

void MgStagedManager::AfterBeginTasks() {
    if (_state.SkippingStageIndex != -1 && CurrentStageController().IsSkippableInChain) {
        _state.SkippingStageIndex = _state.CurrentStageIndex;
        SkipCurrentStage(true);
    } else {
        EndSkip();
    }
}

void MgStagedManager::Win() { MgManager::EndGame(); }

// ---- skip and reset

void MgStagedManager::AfterMove(std::function<void()> next) { StartRoutine(WaitForMove(std::move(next))); }

Routine MgStagedManager::WaitForMove(std::function<void()> next) {
    const AMgStageControllerBase& stage = CurrentStageController();
    co_await Until([&stage] { return !stage.IsBusy(); });
    if (stage.IsUnderWay()) next();
}

void MgStagedManager::SkipMg() {
    if (!CurrentStageController().IsUnderWay()) return;
    _state.SkippingStageIndex = _state.CurrentStageIndex;
    SaveState();
    LockInput();
    AfterMove([this] { SkipCurrentStage(false); });
}

void MgStagedManager::SkipCurrentStage(bool isChained) {
    CurrentStageController().StopRun();
    StartRoutine(Skip(isChained));
}

// Tweens and steps may solve the stage some time after its skip. If nothing does, it counts as won all the same.
Routine MgStagedManager::Skip(bool isChained) {
    const int index = _state.CurrentStageIndex;
    AMgStageControllerBase& stage = CurrentStageController();
    co_await stage.Skip(isChained);
    for (float waited = 0; waited < 5; waited += Clock::Get().Delta()) {
        if (_state.SkippingStageIndex != index || !stage.IsUnderWay() || stage.CheckWin()) co_return;
        co_await NextFrame();
    }
    Report::Error(stage.Object().Path() + " isn't solved by its skip");
    EndCurrentStage();
}

void MgStagedManager::EndSkip() {
    _state.SkippingStageIndex = -1;
    SaveState();
    LetPlay();
}

void MgStagedManager::ResetMg() {
    if (!CurrentStageController().IsUnderWay()) return;
    if (const auto& sound = CurrentStageController().OverrideResetSfx())
        PlayIfSet(sound);
    else
        AudioSystem::PlayEffectSound(CommonSounds::reset_mg);
    LockInput();
    AfterMove([this] { HideForReset(); });
}

void MgStagedManager::HideForReset() {
    CurrentStageController().StopRun();
    CurrentStageController().SetVisibleForReset(false, Then(&MgStagedManager::ShowResetStage));
}

void MgStagedManager::ShowResetStage() {
    StoreDefaultStateOfCurrentStage();
    SetStateToCurrentStageController();
    CurrentStageController().SetVisibleForReset(true, Then(&MgStagedManager::LetPlay));
}

// ---- the close-up

void MgStagedManager::OnOpenZone() {
    MgManager::OnOpenZone();
    if (auto* stage = dynamic_cast<IMgActiveZoneEventsHandler*>(&CurrentStageController())) stage->OnOpenZone();
}

void MgStagedManager::OnPreCloseZone() {
    MgManager::OnPreCloseZone();
    if (auto* stage = dynamic_cast<IMgActiveZoneEventsHandler*>(&CurrentStageController())) stage->OnPreCloseZone();
}

void MgStagedManager::OnDisabled() {
    UnlockInput();
    _waitForLocationLoad.Stop();
    BreakOff();
}

void MgStagedManager::BreakOff() {
    ++_run;
    for (const auto& stage : _stageControllers)
        if (!stage) return;  // the scene goes
    if (_stageControllers.empty()) return;
    UnsubscribeStage();
    for (const auto& stage : _stageControllers) stage->OnManagerDisabled();
}

// ---- MgStagedManagerResettable

void MgStagedManagerResettable::ResetMg() {
    if (!CurrentStageController().IsUnderWay()) return;
    LockInput();
    AfterMove([this] { _resetTasksSequence.Run(_resetTasks, [this] { StartAgain(); }); });
}

void MgStagedManagerResettable::StartAgain() {
    BreakOff();
    SetDefaultState();
    SetStateToStageControllers();
    DressStages();
    LoadGame();
    UnlockInput();
}

void MgStagedManagerResettable::OnDisabled() {
    _resetTasksSequence.Kill();
    MgStagedManager::OnDisabled();
}

REGISTER_COMPONENT(MgStagedManager);
REGISTER_COMPONENT(MgStagedManagerResettable);
