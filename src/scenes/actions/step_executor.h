#pragma once

#include "engine/base/event.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "interface/open_paper.h"
#include "scenes/actions/action_step.h"

#include <functional>
#include <memory>

// A step under way. It lasts until somebody ends it or nobody holds it any more: whatever the step waits for
// keeps a copy, and if that is lost on the way, the list goes on all the same.
class StepInProgress {
public:
    StepInProgress() = default;
    void End() const;
    bool IsOver() const { return _state->isOver; }
    int PapersBefore() const { return _state->papersBefore; }  // its list began

    // Until its list goes on, so that no press slips in between two steps.
    void LockInput() const;

    template <class... Args>
    void EndOn(Event<Args...>& event, std::function<bool()> isMeant = {}) const {
        _state->awaited = event.Listen([step = *this, isMeant = std::move(isMeant)](Args...) {
            if (!isMeant || isMeant()) step.End();
        });
    }
    // For what the player must press, or what waits for its turn in the interface: behind the cover of a scene
    // change it would never come, while the scene change waits for the list.
    void EndWhenCovered() const;

private:
    friend class StepWatch;
    struct State {
        bool isOver = false;
        int papersBefore = OpenPaper::CountOpened();
        InputLock::Token lock;
        Subscription awaited, covered;
    };
    explicit StepInProgress(std::shared_ptr<State> state) : _state(std::move(state)) {}
    std::shared_ptr<State> _state = std::make_shared<State>();
};

// The list's side of it: a list that is stopped takes its step along.
class StepWatch {
public:
    explicit StepWatch(int papersBefore) { _step._state->papersBefore = papersBefore; }
    StepWatch(const StepWatch&) = delete;
    ~StepWatch();
    const StepInProgress& Step() const { return _step; }
    bool IsOver() const { return _step.IsOver() || _step._state.use_count() == 1; }

private:
    const StepInProgress _step;
};

// What steps may change of a thing: whether it is there, can be pressed, how it stands. It remembers how that is now;
// what comes back makes it so again.
using PutsBack = std::function<void(SceneObject&)>;
using StepChange = PutsBack (*)(const SceneObject&);
PutsBack WhetherItIsThere(const SceneObject& thing);

// Carries out the steps of one kind. One object serves all lists, so what belongs to a running step lives in
// the routines and callbacks that wait for it.
class IStepExecutor {
public:
    virtual ~IStepExecutor() = default;
    virtual void Execute(const ActionStep& step, StepInProgress progress) = 0;
    virtual bool IsLoadingStep() const = 0;         // it leaves something behind
    virtual void Load(const ActionStep& step) = 0;  // shows that at once when the player comes back

    // What it leaves behind is taken back by what this has remembered, or else by ResetStep.
    virtual StepChange Changes() const { return nullptr; }
    virtual void ResetStep(const ActionStep&) {}
};

// Each kind is one of these two.
class PassingStepExecutor : public IStepExecutor {
    bool IsLoadingStep() const final { return false; }
    void Load(const ActionStep& step) final;
};
class LastingStepExecutor : public IStepExecutor {
    bool IsLoadingStep() const final { return true; }
};

// Every kind but the conditions has one.
IStepExecutor& StepExecutorOf(STEPTYPE kind);
