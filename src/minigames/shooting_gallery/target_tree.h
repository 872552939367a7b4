#pragma once

#include "engine/base/list.h"
#include "kits/target_stage.h"
#include "minigames/shooting_gallery/targets.h"
#include "scenes/actions/action_step.h"

struct MgMarksmanshipMultipleWaysState : IMgStageState {
    List<int> TargetIndexes;      // those that were hit, in their order
    int CorrectTargetsCount = 0;  // among them
};
BOOST_DESCRIBE_STRUCT(MgMarksmanshipMultipleWaysState, (), (TargetIndexes, CorrectTargetsCount))

// Each hit brings up further targets, and one of them has to be chosen. Where a way ends too early, all begins anew.
class MgMarksmanshipMultipleWaysStage final : public TargetStage<MgMarksmanshipMultipleWaysState> {
    BOOST_DESCRIBE_CLASS(MgMarksmanshipMultipleWaysStage, (TargetStage<MgMarksmanshipMultipleWaysState>), (), (),
                         (_targets, _onClickSteps, _wrongClickSteps, _passedOverColor))

public:
    using State = MgMarksmanshipMultipleWaysState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    bool CheckWin() override { return _state.CorrectTargetsCount == _correctParentTargetsCount; }
    Routine Skip(bool isChained) override;

protected:
    bool HasGrowingLists() const override { return true; }
    State GetSolvedState() const override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& targets, float seconds) override;
    Routine GoTo(int target) override;

private:
    std::vector<int> ChildrenOf(int target) const;
    void ShowChildren(int target, bool areShown);

    MgMarksmenshipTarget::Targets _targets;  // the first one is the root
    StepList _onClickSteps, _wrongClickSteps;
    Color _passedOverColor;  // of those beside the way that was taken

    int _correctParentTargetsCount = 0;
    List<Subscription> _presses;
};
