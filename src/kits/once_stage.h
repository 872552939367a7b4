#pragma once

#include "kits/stages/stage_shell.h"

#include <algorithm>

// Each thing is done once, in any order, though some may have to wait for others. No input is locked, so several
// can be under way at the same time. `Done` names the list in the state, of bool or int, that says which are done:
//
//     class ParcelsStage final : public OnceStage<ParcelsState, &ParcelsState::IsOpen> …
template <class T, auto Done>
class OnceStage : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(OnceStage, (StageShell<T>), (), (), ())

public:
    T GetDefaultState() override { return WithAll(false); }
    void UpdateState(const T&) override {
        _underWay.assign(Count(), {});
        for (int i = 0; i < Count(); ++i) ShowDone(i, IsDone(i));
        ShowAllOpen();
    }
    bool CheckWin() override {
        const auto& done = this->_state.*Done;
        return std::find(done.begin(), done.end(), false) == done.end();
    }
    bool IsBusy() const override {
        return StageShell<T>::IsBusy() ||
               std::any_of(_underWay.begin(), _underWay.end(), [](const auto& run) { return run.IsRunning(); });
    }

protected:
    virtual int Count() const = 0;
    virtual bool WaitsFor(int /*thing*/, int /*other*/) const { return false; }

    // What its press brings about. It calls SetDone where that counts; after it the stage is judged.
    virtual Routine Do(int thing) = 0;

    virtual void ShowDone(int thing, bool isDone) = 0;        // at once, when a state is shown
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

    std::vector<RoutineHandle> _underWay;
};
