#pragma once

#include "engine/base/list.h"
#include "kits/base.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/actions/action_list.h"

struct MgPotionState : IMgStageState {
    List<bool> Events;  // which triggers are done, in their right order
};
BOOST_DESCRIBE_STRUCT(MgPotionState, (), (Events))

// What the player has to do is a list of triggers: ClickZones, DropZones and EnableZones. Each tells its part of the
// story by its own steps, and is done when these have run. In the wrong order all is undone.
class MgAntidotepreparationPotionStage final : public StageShell<MgPotionState> {
    using Base = StageShell<MgPotionState>;
    BOOST_DESCRIBE_CLASS(MgAntidotepreparationPotionStage, (Base), (Reset), (),
                         (_mgStageInfo, _rightOrder, _winEvent, _eventsAfterShouldCheck, _loseSteps,
                          _resetOnWrongAction))

public:
    using State = MgPotionState;

    void Init() override;
    State GetDefaultState() override { return {{}, List<bool>(_rightOrder.size())}; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool IsBusy() const override;
    bool CheckWin() override;
    bool IsLost() override;
    Routine Skip(bool isChained) override;

    void Reset() { OnStageFailed(); }  // for steps of the scene

protected:
    void OnCreated() override { SwitchEnableZones(false); }
    Routine Run() override;
    void Judge() override;
    void Complete() override;

private:
    void SwitchEnableZones(bool isOn) const;
    template <class Zone>
    void Follow(int trigger);  // if it is of that kind
    void OnEventDone(int trigger);
    static Routine OthersEnd();
    Routine Lose(Callback onComplete);

    std::string _mgStageInfo;  // what the panel says meanwhile, if it isn't the game's own text
    List<Ref<ActionList>> _rightOrder;
    Ref<SceneObject> _winEvent;                     // switched on when it is won
    List<Ref<ActionList>> _eventsAfterShouldCheck;  // each of these needs all before it
    StepList _loseSteps;                            // before all is undone
    bool _resetOnWrongAction = false;  // every one of them needs all before it; otherwise only the last one does

    std::vector<bool> _startState;   // whether the triggers' objects are switched on
    bool _isShownMeanwhile = false;  // the player left and came back while steps were running
    std::vector<Subscription> _hears;
};

// Leads through them in this order. Only the present one is switched on.
class MgPotions final : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MgPotions, (MgStagedManager), (), (), (_stages, _blockMap))

protected:
    void OnEnabled() override;
    void LoadGame() override;
    void GoToNextStage() override;

private:
    void ShowPresentStage() const;

    List<Ref<AMgStageControllerBase>> _stages;
    bool _blockMap = false;
};
