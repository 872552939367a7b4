#pragma once

#include "kits/stages/stage_shell.h"

// Values that are stepped until each is at its target. `Values` is where the state keeps them.
template <class T>
class DialsStage : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(DialsStage, (StageShell<T>), (), (), ())

public:
    bool CheckWin() override { return Values() == Targets(); }

protected:
    void Press(int dial, int steps) {
        if (this->IsActiveStage()) this->Play(Turn(dial, steps));
    }

    virtual std::vector<int>& Values() = 0;
    virtual std::vector<int> Targets() const = 0;
    virtual int Count(int dial) const = 0;                        // of its values
    virtual Routine ShowTurn(int dial, int steps) = 0;            // from the present value on
    virtual int StepOver(int dial, int value, int steps) const {  // at the ends it goes round
        const int count = Count(dial);
        return ((value + steps) % count + count) % count;
    }

    Routine Turn(int dial, int steps) {
        co_await ShowTurn(dial, steps);
        Values()[dial] = StepOver(dial, Values()[dial], steps);
        this->RaiseStateUpdateEvent();
    }
};
