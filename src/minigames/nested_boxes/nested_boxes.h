#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/once_stage.h"
#include "scenes/actions/action_step.h"

class ClickObjectCleansingsnakesandyourself final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(ClickObjectCleansingsnakesandyourself, (Component), (), (),
                         (_completeSteps, _blockClickObjects))

public:
    using Objects = std::vector<Ref<ClickObjectCleansingsnakesandyourself>>;

    Event<ClickObjectCleansingsnakesandyourself&> OnPressed;

    const Objects& BlockClickObjects() const { return _blockClickObjects; }  // can't be reached before it is gone
    RoutineHandle ExecuteCompleteSteps();
    void LoadCompleteSteps();
    void UndoCompleteSteps() { _completeSteps.Undo(); }  // they may have been broken off
    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }

private:
    StepList _completeSteps;
    Objects _blockClickObjects;
};

struct MmgCleansingsnakesandyourselfState : IMgStageState {
    List<bool> CleansingsnakesandyourselfState;  // which are gone
};
BOOST_DESCRIBE_STRUCT(MmgCleansingsnakesandyourselfState, (), (CleansingsnakesandyourselfState))

// Each press takes one thing away, and with it the way to others may be free.
class MmgCleansingsnakesandyourselfStage final
    : public OnceStage<MmgCleansingsnakesandyourselfState,
                       &MmgCleansingsnakesandyourselfState::CleansingsnakesandyourselfState> {
    BOOST_DESCRIBE_CLASS(MmgCleansingsnakesandyourselfStage, (OnceStage), (), (),
                         (_clickObjectCleansingsnakesandyourselfs, _resetSteps))

public:
    using State = MmgCleansingsnakesandyourselfState;

    void Init() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnStartAgain() override { _resetSteps.Run(); }
    Routine Skip(bool isChained) override;
    std::vector<SceneObject*> GetHintObject() override;

protected:
    int Count() const override { return static_cast<int>(_clickObjectCleansingsnakesandyourselfs.size()); }
    bool WaitsFor(int object, int other) const override;
    Routine Do(int object) override;
    void ShowDone(int object, bool isDone) override;
    void ShowOpen(int object, bool isOpen) override;

private:
    ClickObjectCleansingsnakesandyourself::Objects _clickObjectCleansingsnakesandyourselfs;
    StepList _resetSteps;  // put back what the objects' steps have changed; without them it is undone

    List<Subscription> _presses;
};
