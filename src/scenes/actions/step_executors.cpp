#include "scenes/actions/step_executors.h"

#include "engine/base/report.h"
#include "engine/reflection/named_types.h"

namespace {

class InstantStepExecutor final : public IStepExecutor {
public:
    explicit InstantStepExecutor(const InstantStep& step) : _step(step) {}

    void Execute(const ActionStep& step, StepInProgress) override { Do(_step.act, step); }
    void Load(const ActionStep& step) override { Do(_step.act, step); }
    void ResetStep(const ActionStep& step) override { Do(_step.reset, step); }

private:
    void Do(void (*what)(const ActionStep&), const ActionStep& step) const {
        if (_step.isComplete(step))
            what(step);
        else
            Report::Warning(std::string(_step.name) + ": " + _step.complaint);
    }
    const InstantStep _step;
};

}  // namespace

void IStepExecutor::Load(const ActionStep&) {
    Report::Warning("Tried to load unsupported step action! " + ReadableName(typeid(*this)));
}

void Add(StepExecutors& executors, const std::vector<InstantStep>& steps) {
    for (const InstantStep& step : steps) executors[step.kind] = std::make_unique<InstantStepExecutor>(step);
}

IStepExecutor& StepExecutorOf(STEPTYPE kind) {
    static const StepExecutors Executors = [] {
        StepExecutors executors;
        AddPlaceSteps(executors);
        return executors;
    }();
    return *Executors.at(kind);
}
