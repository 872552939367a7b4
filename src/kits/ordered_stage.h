#pragma once

#include "engine/input/pointer.h"
#include "engine/objects/component.h"
#include "kits/base.h"
#include "kits/presses.h"
#include "scenes/actions/action_step.h"

// Things are to be pressed when it is their turn; several may be right at once. What a right and a wrong press
// bring about is up to the game; while it happens no other press counts.
template <class T, class Base = StageShell<T>>
class OrderedStage : public Base {
    BOOST_DESCRIBE_CLASS(OrderedStage, (Base), (), (), ())

protected:
    void Press(const Component& thing) {
        if (!_clicks.IsNew(&thing)) return;
        if (this->IsActiveStage()) this->Play(Answer(thing, Pointer::Get().IsSecondHalf()));
    }
    Routine Answer(const Component& thing, bool isSecondHalf) {  // of a double click, by which nobody means to be wrong
        if (IsNext(thing)) return DoNext(thing);
        return isSecondHalf ? Nothing() : Miss(thing);
    }

    virtual bool IsNext(const Component& thing) const = 0;
    virtual Routine DoNext(const Component& thing) = 0;  // shows it, counts it and reports the state
    virtual Routine Miss(const Component& /*thing*/) {
        this->OnStageFailed();
        co_return;
    }

private:
    static Routine Nothing() { co_return; }

    Clicks _clicks;
};

// Authored entries that each have steps, from one up to before another, as one list.
template <class Entries>
StepList JoinSteps(const Entries& entries, int from, int to) {
    StepList all;
    for (int i = from; i < to; ++i) all.insert(all.end(), entries[i].ActionSteps.begin(), entries[i].ActionSteps.end());
    return all;
}
