#pragma once

#include "engine/objects/missing.h"
#include "engine/routines/routine.h"

#include <boost/describe/class.hpp>

// For stages on whose reset more happens than that they fade: things come back one by one, or an author has hung steps
// on it. The reset waits for that.
//
//     class Labyrinth final : public LongReset<StageShell<State>> { …
template <class Base>
class LongReset : public Base {
    BOOST_DESCRIBE_CLASS(LongReset, (Base), (), (), ())

public:
    void SetVisibleForReset(bool isVisible, typename Base::Callback onComplete) override {
        Base::SetVisibleForReset(isVisible, [this, isVisible, onComplete = std::move(onComplete)] {
            this->StartRoutine(GoOn(isVisible, onComplete));
        });
    }

protected:
    virtual Routine AlsoReset(bool isVisible) = 0;  // in its dark middle, and at its end

private:
    Routine GoOn(bool isVisible, typename Base::Callback onComplete) {
        try {
            co_await AlsoReset(isVisible);
        } catch (...) {
            ReportFailure(this, "being reset");
        }
        onComplete();
    }
};
