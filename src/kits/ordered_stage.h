#pragma once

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
        const bool isSecondHalf = IsSecondHalf(thing);
        if (this->IsActiveStage()) this->Play(Answer(thing, isSecondHalf));
    }
    Routine Answer(const Component& thing, bool isSecondHalf) {
        if (IsNext(thing)) return DoNext(thing);
        return isSecondHalf ? Nothing() : Miss(thing);
    }

    // Of a double click, by which nobody means to be wrong. Asked once for each press.
    bool IsSecondHalf(const Component& thing) {
        constexpr double DoubleClick = 0.3;
        const double now = Clock::Get().RealNow();
        const auto [last, when] = std::exchange(_last, {&thing, now});
        return last == &thing && now - when < DoubleClick;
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
    std::pair<const Component*, double> _last;  // that was pressed, and when
};

// Authored entries that each have steps, from one up to before another, as one list.
template <class Entries>
StepList JoinSteps(const Entries& entries, int from, int to) {
    StepList all;
    for (int i = from; i < to; ++i) all.insert(all.end(), entries[i].ActionSteps.begin(), entries[i].ActionSteps.end());
    return all;
}
