#include "scenes/actions/step_executors.h"

#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/named_types.h"

PutsBack WhetherItIsThere(const SceneObject& thing) {
    return [isThere = thing.IsActive()](SceneObject& thing) { thing.SetActive(isThere); };
}

namespace {

class InstantStepExecutor final : public IStepExecutor {
public:
    explicit InstantStepExecutor(const InstantStep& step) : _step(step) {}

    void Execute(const ActionStep& step, StepInProgress) override { Do(step); }
    bool IsLoadingStep() const override { return _step.changes; }
    void Load(const ActionStep& step) override { Do(step); }
    StepChange Changes() const override { return _step.changes; }

private:
    void Do(const ActionStep& step) const {
        if (_step.isComplete(step))
            _step.act(step);
        else
            Report::Warning(std::string(_step.name) + ": " + _step.complaint);
    }
    const InstantStep _step;
};

}  // namespace

void StepInProgress::End() const {
    _state->isOver = true;
    _state->awaited.End();
    _state->covered.End();
}

void StepInProgress::LockInput() const { _state->lock = InputLock::Get().TakeToPlay(_state.get()); }

void StepInProgress::EndWhenCovered() const {
    if (SceneTransition::IsCovered()) return End();
    _state->covered = SceneTransition::OnCovered.Listen([state = std::weak_ptr(_state)] {
        if (const auto living = state.lock()) StepInProgress(living).End();
    });
}

StepWatch::~StepWatch() {
    _step.End();
    _step._state->lock.Release();
}

void PassingStepExecutor::Load(const ActionStep&) {
    Report::Warning("Tried to load unsupported step action! " + ReadableName(typeid(*this)));
}

void Add(StepExecutors& executors, const std::vector<InstantStep>& steps) {
    for (const InstantStep& step : steps) executors[step.kind] = std::make_unique<InstantStepExecutor>(step);
}

static StepExecutors& AllExecutors() {
    static StepExecutors s_all;
    return s_all;
}

StepKinds::StepKinds(void (*add)(StepExecutors&)) { add(AllExecutors()); }

IStepExecutor& StepExecutorOf(STEPTYPE kind) { return *AllExecutors().at(kind); }
