#pragma once

#include "engine/base/list.h"
#include "kits/ordered_stage.h"
#include "scenes/actions/action_list.h"
#include "scenes/pointer_events_handler.h"

// Something on the model that can happen; some of it only by day or only by night.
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

// One thing leads to another, under sun and moon. What comes too early, or in the wrong light, undoes it all.
class MmgEnchantment final : public OrderedStage<MmgEnchantmentStateController> {
    BOOST_DESCRIBE_CLASS(MmgEnchantment, (OrderedStage<MmgEnchantmentStateController>), (), (),
                         (_rightStructOrder, _lightSwitch, _sun, _moon, _loseSteps))

public:
    using State = MmgEnchantmentStateController;

    const List<MmgEnchantmentData>& RightStructOrder() const { return _rightStructOrder; }

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<bool>(_rightStructOrder.size()), true, false}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return Next() == static_cast<int>(_rightStructOrder.size()); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    bool IsNext(const Component& thing) const override;
    Routine DoNext(const Component& thing) override;
    Routine Miss(const Component& thing) override;
    Routine Run() override;

private:
    static int DoneIn(const State& state);
    int Next() const { return DoneIn(_state); }
    bool IsRightLight(const MmgEnchantmentData& thing) const {
        return !thing.DependsOnLight || thing.IsSun == _state.IsSun;
    }
    Routine ChangeLight();
    Routine Happen(int thing);
    Routine HappenToTheEnd();

    List<MmgEnchantmentData> _rightStructOrder;
    Ref<PointerEventsHandler> _lightSwitch;
    StepList _sun, _moon;  // how the light changes
    StepList _loseSteps;   // take back all that has happened

    List<Subscription> _presses;
    RoutineHandle _steps;  // those that run now
};
