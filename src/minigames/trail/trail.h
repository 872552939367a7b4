#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "kits/strand.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class MgDeductionCircle final : public PointerEventsHandler, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgDeductionCircle, (PointerEventsHandler), (), (), ())

public:
    Event<MgDeductionCircle&> OnPress;

    void OnPointerDown(const PointerEvent&) override { OnPress(*this); }
};

class MgDeductionArrow final : public Strand {
    BOOST_DESCRIBE_CLASS(MgDeductionArrow, (Strand), (), (), ())

public:
    static constexpr float TWEEN_TIME = 0.3f;

    Tween ChangeAlpha(float alpha, float seconds = TWEEN_TIME);
};

struct MgDeductionState : IMgStageState {
    int CurrentIndex = 0;  // how many arrows stand, and the circle where the next one begins
};
BOOST_DESCRIBE_STRUCT(MgDeductionState, (), (CurrentIndex))

// Circles are linked by arrows, each to the one that follows from it. One press begins an arrow, which then
// runs to the pointer, another one ends it; it stays if it is the next of the chain.
class MgDeductionStage : public StageShell<MgDeductionState> {
    BOOST_DESCRIBE_CLASS(MgDeductionStage, (StageShell<MgDeductionState>), (), (),
                         (_circles, _arrows, _onCircleClickSound, _onArrowRemoveSound, _onTooEarlySteps))

public:
    using State = MgDeductionState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentIndex == Count(); }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State& state) override;
    void OnUpdate() override;

    int Count() const { return static_cast<int>(_arrows.size()); }
    Tween Draw(int arrow, float seconds = MgDeductionArrow::TWEEN_TIME);

private:
    void Lay(int arrow);
    void Stretch(int arrow, int from, int to);  // between two circles
    Routine Remove(int first, int last);
    void OnCircleClick(int circle);
    void TakeUp(int circle);
    void BeginAt(int circle);  // -1: no arrow is drawn
    void Lead();
    void Drop();

    List<Ref<MgDeductionCircle>> _circles;  // in their order
    List<Ref<MgDeductionArrow>> _arrows;    // each from its circle to the next one
    Asset<AudioClip> _onCircleClickSound, _onArrowRemoveSound;
    StepList _onTooEarlySteps;  // two that belong together, but the chain hasn't come there yet

    int _from = -1;  // where the arrow that is drawn begins
    int _over = -1;  // the circle under the pointer
    List<Subscription> _hears;
};

// The same by chalk, which takes its time: a skip draws slowly.
class MgDeduction1 final : public MgDeductionStage {
    BOOST_DESCRIBE_CLASS(MgDeduction1, (MgDeductionStage), (), (), ())

public:
    Routine Skip(bool isChained) override;
};
