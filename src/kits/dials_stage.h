#pragma once

#include "engine/routines/routine.h"
#include "kits/base.h"

#include <boost/describe/class.hpp>

#include <algorithm>
#include <map>
#include <vector>

// Values that are stepped until each is at its target.
template <class T, class Base = StageShell<T>>
class DialsStage : public Base {
    BOOST_DESCRIBE_CLASS(DialsStage, (Base), (), (), ())

public:
    bool CheckWin() override {
        const std::vector<int> targets = Targets();
        for (std::size_t i = 0; i < targets.size(); ++i)
            if (Value(static_cast<int>(i)) != targets[i]) return false;
        return !targets.empty();
    }

protected:
    void Press(int dial, int steps) {
        if (!this->IsActiveStage()) return;
        std::vector<int> dials = Linked(dial);
        dials.insert(dials.begin(), dial);
        this->Play(TurnAll(std::move(dials), steps));
    }

    // Where the state keeps the value of a dial.
    virtual int Value(int dial) const = 0;
    virtual void SetValue(int dial, int value) = 0;

    virtual std::vector<int> Targets() const { return {}; }  // of each dial; none: the game has its own CheckWin
    virtual int Count(int dial) const = 0;                   // of its values
    virtual std::vector<int> Linked(int /*dial*/) const { return {}; }  // others that it turns along
    virtual Routine ShowTurn(int dial, int steps) = 0;                  // from the present value on
    virtual bool SavesFirst() const { return false; }                   // and shows it then
    virtual int StepOver(int dial, int value, int steps) const {        // at the ends it goes round
        const int count = std::max(1, Count(dial));                     // a scene may have left its values out
        return ((value + steps) % count + count) % count;
    }

    virtual void Report() { this->RaiseStateUpdateEvent(); }

    Routine Turn(int dial, int steps) { return TurnAll({dial}, steps); }  // alone
    Routine TurnAll(std::vector<int> dials, int steps) {
        std::map<int, int> turns;  // who is named twice turns twice as far
        for (const int dial : dials) turns[dial] += steps;
        std::vector<RoutineHandle> shown;
        for (const auto& [dial, way] : turns) shown.push_back(this->StartRoutine(ShowTurn(dial, way)));
        if (SavesFirst()) Change(turns);
        for (const RoutineHandle& turn : shown) co_await turn;
        if (!SavesFirst()) Change(turns);
    }

private:
    void Change(const std::map<int, int>& turns) {
        for (const auto& [dial, way] : turns) SetValue(dial, StepOver(dial, Value(dial), way));
        Report();
    }
};
