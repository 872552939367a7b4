#pragma once

#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "minigames/framework/manager_with_stage.h"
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

class MmgEnchantment;

// One thing leads to another, under sun and moon. Things happen by themselves, in whatever way the scene has for it,
// and report afterwards. What came too early, or in the wrong light, has undone it all.
class MmgEnchantmentStage final : public StageShell<MmgEnchantmentStateController> {
    BOOST_DESCRIBE_CLASS(MmgEnchantmentStage, (StageShell<MmgEnchantmentStateController>), (), (), ())

public:
    using State = MmgEnchantmentStateController;

    void Save(int index);
    void ChangeLight();

    void Init() override;
    State GetDefaultState() override;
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

    Ref<MmgEnchantment> _game;
    std::vector<Ref<SceneObject>> _lament;  // seen only while it is lost
    bool _isWrongLight = false;             // something has happened in it
    RoutineHandle _losing;
};

class MmgEnchantment final : public ManagerWithStage<MmgEnchantmentStage> {
    BOOST_DESCRIBE_CLASS(MmgEnchantment, (ManagerWithStage<MmgEnchantmentStage>), (Save, ChangeLight), (),
                         (_rightStructOrder, animator, _sun, _moon, _loseSteps))

public:
    const List<MmgEnchantmentData>& RightStructOrder() const { return _rightStructOrder; }
    const StepList& LightSteps(bool isSun) const { return isSun ? _sun : _moon; }
    const StepList& LoseSteps() const { return _loseSteps; }
    void CalmDown() {
        if (animator) animator->ResetToDefaults();
    }

    void Save(int index) { _stage->Save(index); }  // the last step of what has happened
    void ChangeLight() { _stage->ChangeLight(); }

private:
    List<MmgEnchantmentData> _rightStructOrder;
    Ref<Animator> animator;  // begins anew with the game; may be missing
    StepList _sun, _moon;    // how the light changes
    StepList _loseSteps;     // take back all that has happened
};
