#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/ordered_stage.h"

namespace MG::Entercode {

// It answers as soon as it goes down.
class MgEntercodeButton final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgEntercodeButton, (Component), (), (), (_value, _onWrongClickSteps))

public:
    Event<MgEntercodeButton&> OnPressed;

    int Value() const { return _value; }
    const StepList& OnWrongClickSteps() const { return _onWrongClickSteps; }
    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }

private:
    int _value = -1;
    StepList _onWrongClickSteps;  // when it wasn't its turn
};

struct CodeElement {
    int Value = -1;
    StepList EnteredSteps, ResetSteps;  // show it entered, and not entered
};
BOOST_DESCRIBE_STRUCT(CodeElement, (), (Value, EnteredSteps, ResetSteps))

struct State : IMgStageState {
    int EnteredCodeLength = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (EnteredCodeLength))

// Buttons are pressed in the order of a code. After a wrong one all begins anew.
class MgEntercodeStage final : public OrderedStage<State> {
    BOOST_DESCRIBE_CLASS(MgEntercodeStage, (OrderedStage<State>), (), (), (_buttons, _codeElements, _isFailResets))

public:
    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override {
        return state.EnteredCodeLength >= 0 && state.EnteredCodeLength <= Count();
    }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.EnteredCodeLength >= Count(); }
    Routine Skip(bool isChained) override;

protected:
    bool LocksInput() const override { return false; }
    bool IsNext(const Component& button) const override;
    Routine DoNext(const Component& button) override;
    Routine Miss(const Component& button) override;
    std::optional<Routine> JourneyTo(const State&) override { return Clear(_state.EnteredCodeLength); }

private:
    int Count() const { return static_cast<int>(_codeElements.size()); }
    Routine AllEntered();
    Routine Clear(int entered);
    static void UndoIfNothingElseDoes(const CodeElement& element);

    List<Ref<MgEntercodeButton>> _buttons;
    List<CodeElement> _codeElements;
    bool _isFailResets = true;  // the whole game, not only what has been entered

    List<Subscription> _presses;
    List<RoutineHandle> _entering;  // steps that still run
};

}  // namespace MG::Entercode
