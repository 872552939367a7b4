#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/event.h"
#include "scenes/actions/step_executor.h"

#include <functional>
#include <memory>

// Runs action lists: picks the branch whose conditions hold and carries out its steps one after another.
// Lists run here and not on what started them, so they outlive the scene; every one ends, and scene changes
// wait for that.
class Executor final : public StaticInstance<Executor>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(Executor, (StaticInstance<Executor>), (), (), ())

public:
    // `action` is the event's object, if there is one. Steps that end at once have all been carried out when
    // this returns; so has `executionComplete` if nothing had to be waited for.
    static RoutineHandle Execute(const StepList& actionSteps, const Ref<SceneObject>& action = nullptr,
                                 std::function<void()> executionComplete = {});

    // What a letter or a close-up does each time. What has been taken meanwhile doesn't lie there again.
    static void Repeat(const BoundEvent<>& event);
    static void Repeat(StepList actionSteps);

    // Shows at once what the list has left behind when it ran, without effects.
    static void Load(const StepList& actionSteps, const Ref<SceneObject>& action);
    static void ResetStep(const ActionStep& step);  // takes that back, if it has happened

    // The first step of the branch that would run now, or -1.
    static int GetIndexOfAvailableStep(const StepList& actionSteps);
    static StepList GetAvailableSteps(const StepList& actionSteps);  // all of that branch
    // It would at most say what is missing: only another branch saves anything.
    static bool IsTooEarly(const StepList& actionSteps);

    bool IsExecuteInProgress() const { return CountRuns() > 0; }

    // For whatever must go on when the object that began it is switched off.
    static RoutineHandle Host(Routine routine);

    Event<SceneObject&> OnActionExecuteAndSave;
    static inline Event<> OnInitialized;  // play begins

    void Initialize() override;
    void Load() override;
    void Unload() override;       // ends all lists unheard
    void OnCheaterChangeScene();  // likewise
    void StopAndDestroy();

private:
    void TellWhetherBusy(bool& isBusy) { isBusy |= IsExecuteInProgress(); }

    using Running = std::shared_ptr<const bool>;  // kept by every list until it ends
    Running Begin();
    int CountRuns() const;
    static void CarryOut(const ActionStep& step, const StepInProgress& progress);
    static void Remember(const ActionStep& step);
    static bool IsTaken(const SceneObject& thing);
    static Routine Run(StepList steps, Ref<SceneObject> action, std::function<void()> executionComplete);

    std::vector<std::weak_ptr<const bool>> _runs;
};
