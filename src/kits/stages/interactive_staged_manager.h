#pragma once

#include "engine/base/list.h"
#include "kits/interactive_manager.h"
#include "kits/stages/stage_line.h"

namespace Interactives {

// A puzzle in a place that is made of stages, as mini-games are. It goes on where the player left it, and saves that
// under the name of its object, which no other puzzle may have. An end task of its last stage switches on the win
// action.
//
// Stages that aren't listed are all those on it and below it.
class InteractiveStagedManager : public InteractiveManager, protected IStageLineOwner {
    BOOST_DESCRIBE_CLASS(InteractiveStagedManager, (InteractiveManager), (), (),
                         (_needSaveAllStageStates, _stageControllers))

public:
    const MgStagedState& State() const { return _stages.State(); }
    std::vector<SceneObject*> GetHintObject() override;

protected:
    void OnEnabled() override;
    void OnLateUpdate() override { _stages.TakeUpPress(); }  // behind the moves, before the next press
    void OnDisabled() override;

    // How it is saved.
    virtual bool IsSaved() const;
    virtual std::string WriteState() const;
    virtual MgStagedState ReadState(const std::string& text) const;

private:
    Routine Start();
    bool TryLoadState();
    void SaveStages() final;
    void OnStagesWon(StageLine&) override {}

    bool _needSaveAllStageStates = false;
    List<Ref<AMgStageControllerBase>> _stageControllers;
    StageLine _stages{*this, *this};
};

}  // namespace Interactives

// One of a single stage, whose state alone is saved: most puzzles are like that.
class InteractiveWithState final : public Interactives::InteractiveStagedManager {
    BOOST_DESCRIBE_CLASS(InteractiveWithState, (Interactives::InteractiveStagedManager), (), (), ())

protected:
    bool IsSaved() const override;
    std::string WriteState() const override { return State().AsSingleStage(); }
    MgStagedState ReadState(const std::string& text) const override { return MgStagedState::OfSingleStage(text); }

private:
    void OnStagesWon(StageLine&) override;
};
