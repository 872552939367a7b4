#pragma once

#include "engine/base/list.h"
#include "kits/base.h"

#include <algorithm>

// Each thing is done once, in any order, though some may have to wait for others. No input is locked, so several
// can be under way at the same time. `Done` names the list in the state, of bool or int, that says which are done:
//
//     class ParcelsStage final : public OnceStage<ParcelsState, &ParcelsState::IsOpen> …
template <class T, auto Done, class Base = StageShell<T>>
class OnceStage : public Base {
    BOOST_DESCRIBE_CLASS(OnceStage, (Base), (), (), ())

public:
    T GetDefaultState() override { return WithAll(false); }
    void UpdateState(const T&) override {
        _underWay.assign(Count(), {});
        for (int i = Count() - 1; i >= 0; --i)
            if (!IsDone(i)) ShowDone(i, false);
        for (int i = 0; i < Count(); ++i)
            if (IsDone(i)) ShowDone(i, true);
        ShowAllOpen();
    }
    bool CheckWin() override {
        const auto& done = this->_state.*Done;
        return std::find(done.begin(), done.end(), false) == done.end();
    }
    bool IsBusy() const override {
        return Base::IsBusy() ||
               std::any_of(_underWay.begin(), _underWay.end(), [](const auto& run) { return run.IsRunning(); });
    }

protected:
    virtual int Count() const = 0;
    virtual bool WaitsFor(int /*thing*/, int /*other*/) const { return false; }

    // What its press brings about. It calls SetDone where that counts; after it the stage is judged.
    virtual Routine Do(int thing) = 0;

    // At once, when a state is shown. First all that isn't done is undone, from the last to the first: its press may
    // have begun something.
    virtual void ShowDone(int thing, bool isDone) = 0;
    virtual void ShowOpen(int /*thing*/, bool /*isOpen*/) {}  // whether it can be pressed

    void Press(int thing) {
        if (this->IsUnderWay() && IsOpen(thing) && !_underWay[thing].IsRunning())
            _underWay[thing] = this->StartRoutine(DoAndJudge(thing));
    }
    void SetDone(int thing) {
        (this->_state.*Done)[thing] = true;
        this->RaiseStateUpdateEvent();
        ShowAllOpen();
    }

    bool IsDone(int thing) const { return (this->_state.*Done)[thing]; }
    bool IsOpen(int thing) const {
        if (IsDone(thing)) return false;
        for (int other = 0; other < Count(); ++other)
            if (!IsDone(other) && WaitsFor(thing, other)) return false;
        return true;
    }
    void ShowAllOpen() {
        for (int i = 0; i < Count(); ++i) ShowOpen(i, IsOpen(i));
    }

    T GetSolvedState() const override { return WithAll(true); }
    T WithAll(bool isDone) const {
        T state;
        (state.*Done).assign(Count(), isDone);
        return state;
    }

private:
    Routine DoAndJudge(int thing) {
        co_await Do(thing);
        this->Judge();
    }

    List<RoutineHandle> _underWay;
};
