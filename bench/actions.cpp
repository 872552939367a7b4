#include "engine/engine.h"
#include "engine/objects/world.h"
#include "scenes/actions/executor.h"

#include <benchmark/benchmark.h>

namespace {

// A list of 1,000 steps that end at once: 0.05 ms.
void ThousandSteps(benchmark::State& state) {
    Engine engine;
    World::Get().Create("executor").AddComponent<Executor>();
    StepList steps(1000);
    for (ActionStep& step : steps) {
        step.Steptype = STEPTYPE::PUTONLOCATION;
        step.Obj = World::Get().Create("object");
    }
    for (auto _ : state) Executor::Execute(steps);
}
BENCHMARK(ThousandSteps)->Unit(benchmark::kMillisecond);

}  // namespace
