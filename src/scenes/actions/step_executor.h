#pragma once

#include "scenes/actions/action_step.h"

#include <memory>

// A step under way. It lasts until somebody ends it or nobody holds it any more: whatever the step waits for
// keeps a copy, and if that is lost on the way, the list goes on all the same.
class StepInProgress {
public:
    void End() const {
        if (_isOver) *_isOver = true;
    }

private:
    friend class Executor;
    std::shared_ptr<bool> _isOver = std::make_shared<bool>(false);
};

// Carries out the steps of one kind. One object serves all lists, so what belongs to a running step lives in
// the routines and callbacks that wait for it.
class IStepExecutor {
public:
    virtual ~IStepExecutor() = default;
    virtual void Execute(const ActionStep& step, StepInProgress progress) = 0;
    virtual void Load(const ActionStep& step);    // shows at once what the finished step leaves behind
    virtual void ResetStep(const ActionStep&) {}  // takes that back
};

// Every kind but the conditions has one.
IStepExecutor& StepExecutorOf(STEPTYPE kind);
