#pragma once

#include "engine/base/list.h"
#include "kits/ordered_stage.h"
#include "minigames/shooting_gallery/targets.h"
#include "scenes/actions/action_step.h"

struct BombsStepsContainer {
    StepList Steps;
};
BOOST_DESCRIBE_STRUCT(BombsStepsContainer, (), (Steps))

struct MgMarksmanshipFirstState : IMgStageState {
    int lastPassedCrack = 0;  // how many are open
};
BOOST_DESCRIBE_STRUCT(MgMarksmanshipFirstState, (), (lastPassedCrack))

// Each right hit costs a shot and opens the next crack. A wrong one takes the last step back.
class MgMarksmanshipFirstStage final : public OrderedStage<MgMarksmanshipFirstState> {
    BOOST_DESCRIBE_CLASS(MgMarksmanshipFirstStage, (OrderedStage<MgMarksmanshipFirstState>), (), (),
                         (_crackCount, _setBombs, _setCracks, _setTargets, _bombStepsContainers, _correctActionSteps,
                          _wrongActionSteps))

public:
    using State = MgMarksmanshipFirstState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    bool CheckWin() override { return _state.lastPassedCrack >= _crackCount; }
    Routine Skip(bool isChained) override;

protected:
    bool IsNext(const Component& target) const override;
    Routine DoNext(const Component& target) override;
    Routine Miss(const Component& target) override;

private:
    void ShowCrack(int index, bool isOpen);
    void ShowStrike(int index, bool hasHappened);

    int _crackCount = 0;
    List<Ref<MgMarksmenshipBomb>> _setBombs;
    List<Ref<MgMarksmenshipCrack>> _setCracks;
    MgMarksmenshipTarget::Targets _setTargets;
    List<BombsStepsContainer> _bombStepsContainers;  // for each crack, when it opens
    StepList _correctActionSteps, _wrongActionSteps;

    List<Subscription> _presses;
    List<RoutineHandle> _strikes;  // the steps of each crack
};
