#pragma once

#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_list.h"

// Something that can happen; some of it only under one of the two lights.
struct MmgEnchantmentData {
    Ref<ActionList> Actions;
    bool DependsOnLight = false;
    bool IsSun = false;
};
BOOST_DESCRIBE_STRUCT(MmgEnchantmentData, (), (Actions, DependsOnLight, IsSun))

struct MmgEnchantmentStateController : IMgStageState {
    List<bool> Events;  // what has happened
    bool IsSun = true;
    bool IsSkiped = false;
};
BOOST_DESCRIBE_STRUCT(MmgEnchantmentStateController, (), (Events, IsSun, IsSkiped))

// One thing leads to another, under sun and moon. Things happen by themselves, in whatever way the scene has for it,
// and report afterwards. What came too early, or in the wrong light, has undone it all.
class MmgEnchantment final : public StageShell<MmgEnchantmentStateController> {
    BOOST_DESCRIBE_CLASS(MmgEnchantment, (StageShell<MmgEnchantmentStateController>), (Save, ChangeLight), (),
                         (_rightStructOrder, animator, _sun, _moon, _loseSteps))

public:
    using State = MmgEnchantmentStateController;

    const List<MmgEnchantmentData>& RightStructOrder() const { return _rightStructOrder; }

    void Save(int index);  // the last step of what has happened
    void ChangeLight();

    void Init() override {}
    State GetDefaultState() override { return {{}, std::vector<bool>(_rightStructOrder.size()), true, false}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    bool IsLost() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    bool IsRightLight(const MmgEnchantmentData& thing) const {
        return !thing.DependsOnLight || thing.IsSun == _state.IsSun;
    }
    RoutineHandle TurnLight();
    Routine Lose(Callback onComplete);
    Routine HappenToTheEnd();

    List<MmgEnchantmentData> _rightStructOrder;
    Ref<Animator> animator;  // begins anew with the game; may be missing
    StepList _sun, _moon;    // how the light changes
    StepList _loseSteps;     // take back all that has happened

    bool _isWrongLight = false;  // something has happened in it
    RoutineHandle _losing;
};
