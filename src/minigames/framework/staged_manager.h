#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "kits/stages/stage_line.h"
#include "minigames/framework/mg_manager.h"

// A mini-game made of stages that are played one after another. It goes on where the player left it.
//
// Stages that aren't listed are all those below it.
class MgStagedManager : public MgManager, protected IStageLineOwner {
    BOOST_DESCRIBE_CLASS(MgStagedManager, (MgManager), (), (),
                         (_needBlockMapLocations, _needSaveAllStageStates, _stageControllers))

public:
    static inline Event<> OnSolved;  // whichever is played; its end is still to be seen

    void SkipMg() override { _stages.Skip(); }
    void ResetMg() override { _stages.Reset(); }

    const List<Ref<AMgStageControllerBase>>& StageControllers() const { return _stages.Stages(); }
    const MgStagedState& State() const { return _stages.State(); }

protected:
    void OnEnabled() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

    void SetDefaultState() override { _stages.SetDefaultState(); }
    void SaveState() override;
    void LoadGame() override;
    virtual void UpdateMgInfo();
    void CheckWin() override { _stages.CheckWin(); }
    virtual void GoToNextStage() { _stages.GoToNextStage(); }
    void Win() override { EndGame(); }
    void OnPreCloseZone() override;
    void OnOpenZone() override;

    // How it is saved.
    virtual std::string WriteState() const;
    virtual MgStagedState ReadState(const std::string& text) const;

    StageLine _stages{*this, *this};
    bool _needBlockMapLocations = false;
    List<Ref<AMgStageControllerBase>> _stageControllers;

private:
    void SaveStages() final { SaveState(); }
    void OnStageIsNext(StageLine&) final { UpdateMgInfo(); }
    void OnStageFailed(StageLine&) final { ResetMg(); }
    void OnStageEnded(StageLine&) final { GoToNextStage(); }
    void OnLastStageSolved() final;
    void OnStagesWon(StageLine&) final { Win(); }

    Routine WaitForLocation();
    void StartNewOrSavedGame();
    bool TryLoadState();

    bool _needSaveAllStageStates = false;
    RoutineHandle _waitForLocationLoad;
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

// A game without stages is written as one, whose state alone is saved.
class MgSingleStageManager : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MgSingleStageManager, (MgStagedManager), (), (), ())

public:
    MgSingleStageManager() = default;
    MgSingleStageManager(std::string name, std::string info, const Ref<SceneObject>& winAction) {
        _mgName = std::move(name);
        _mgInfo = std::move(info);
        _winAction = winAction;
    }

protected:
    std::string WriteState() const override { return State().AsSingleStage(); }
    MgStagedState ReadState(const std::string& text) const override { return MgStagedState::OfSingleStage(text); }
};
