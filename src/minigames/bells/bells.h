#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/ordered_stage.h"
#include "kits/wishes.h"
#include "scenes/actions/action_step.h"

class MmgClicksInTheRightOrderStage;

class MmgClicksInTheRightOrderObject final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MmgClicksInTheRightOrderObject, (Component), (), (), ())

public:
    void Init(MmgClicksInTheRightOrderStage& stage);
    void OnPointerClick(const PointerEvent& event) override;

private:
    List<Ref<MmgClicksInTheRightOrderStage>> _stages;  // the next one may ask for another order of the same things
};

struct CorrectClick {
    Ref<MmgClicksInTheRightOrderObject> ObjToClick;
    StepList ActionSteps;
};
BOOST_DESCRIBE_STRUCT(CorrectClick, (), (ObjToClick, ActionSteps))

struct WrongClick {
    StepList ActionSteps;
};
BOOST_DESCRIBE_STRUCT(WrongClick, (), (ActionSteps))

struct MmgClicksInTheRightOrderState : IMgStageState {
    int ClicksCounter = 0;  // the right ones so far
};
BOOST_DESCRIBE_STRUCT(MmgClicksInTheRightOrderState, (), (ClicksCounter))

// Things are clicked in their order. Each does its steps; a wrong click undoes them all, and the stage begins
// anew.
class MmgClicksInTheRightOrderStage final : public WishStage<OrderedStage<MmgClicksInTheRightOrderState>> {
    BOOST_DESCRIBE_CLASS(MmgClicksInTheRightOrderStage, (WishStage<OrderedStage<MmgClicksInTheRightOrderState>>), (),
                         (), (_clicksInTheRightOrder, _wrongClicks))

public:
    using State = MmgClicksInTheRightOrderState;

    void OnObjectClick(const MmgClicksInTheRightOrderObject& clickedObject);

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.ClicksCounter == Length(); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override { return {{}, Length()}; }
    bool IsNext(const Component& thing) const override;
    Routine DoNext(const Component& thing) override;

private:
    int Length() const { return static_cast<int>(_clicksInTheRightOrder.size()); }

    List<CorrectClick> _clicksInTheRightOrder;
    List<WrongClick> _wrongClicks;  // undo as many right clicks as their index says
};
