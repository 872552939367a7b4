#pragma once

#include "engine/input/input_lock.h"
#include "minigames/framework/mg_manager.h"
#include "minigames/framework/stage_controller_base.h"
#include "minigames/framework/staged_state.h"

// A mini-game made of stages that are played one after another. It goes on where the player left it.
class MgStagedManager : public MgManager {
    BOOST_DESCRIBE_CLASS(MgStagedManager, (MgManager), (), (),
                         (_needBlockMapLocations, _needSaveAllStageStates, _stageControllers))

public:
    void SkipMg() override;   // the present stage, and those after it that are skippable in a chain
    void ResetMg() override;  // the present stage

    const std::vector<Ref<AMgStageControllerBase>>& StageControllers() const { return _stageControllers; }
    const MgStagedState& State() const { return _state; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    // Steps that some games do in their own way, in the order in which they are taken.
    virtual void Init();
    void SetDefaultState() override;
    void SaveState() override;
    virtual void SetStateToStageControllers();
    void LoadGame() override;
    virtual void SubscribeStage();
    virtual void UpdateMgInfo();
    void CheckWin() override;
    virtual void EndCurrentStage();
    virtual void UnsubscribeStage();
    virtual void GoToNextStage();
    virtual void BeginCurrentStage();
    void Win() override;
    void OnPreCloseZone() override;
    void OnOpenZone() override;

    AMgStageControllerBase& CurrentStageController() const { return *_stageControllers[_state.CurrentStageIndex]; }

    void StartNewOrSavedGame();
    void DressStages();
    void LockInput() { _inputLock = InputLock::Get().Take(this); }
    void UnlockInput() { _inputLock.Release(); }
    void BreakOff();                        // all that is under way ends without a trace
    void AfterMove(std::function<void()>);  // once the stage is at rest, unless that has ended it

    // Calls the step, unless the game has been switched off in the meantime.
    std::function<void()> Then(void (MgStagedManager::*step)());

private:
    Routine WaitForLocation();
    bool TryLoadState();
    void StoreDefaultStateOfCurrentStage();
    void SetStateToCurrentStageController();
    void UpdateStageState(const std::string& state);
    void FailStage() { ResetMg(); }
    void AfterBeginTasksOnLoad();
    void AfterBeginTasks();
    void LetPlay();
    Routine WaitForMove(std::function<void()> next);
    void SkipCurrentStage(bool isChained);
    Routine Skip(bool isChained);
    void EndSkip();
    void HideForReset();
    void ShowResetStage();
    int LastStage() const { return static_cast<int>(_stageControllers.size()) - 1; }

    bool _needBlockMapLocations = false, _needSaveAllStageStates = false;
    std::vector<Ref<AMgStageControllerBase>> _stageControllers;

    MgStagedState _state;
    bool _isInitialized = false;
    int _run = 0;  // counts how often it was broken off
    RoutineHandle _waitForLocationLoad;
    InputLock::Token _inputLock;
};

// Starts again from the first stage when it is reset.
class MgStagedManagerResettable final : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MgStagedManagerResettable, (MgStagedManager), (), (), (_resetTasks))

public:
    void ResetMg() override;

protected:
    void OnDisabled() override;

private:
    void StartAgain();

    MgStageTasks _resetTasks;
    MgStageTasksSequence _resetTasksSequence;
};
