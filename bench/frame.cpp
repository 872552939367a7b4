#include "allocations.h"
#include "core/scene_transition.h"
#include "core/start_at.h"
#include "engine/base/files.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"

#include <benchmark/benchmark.h>

#include <filesystem>

namespace {

class Busy : public Component {
    void OnUpdate() override { Object().SetLocalAngle(Object().LocalAngle() + 1); }
};

Routine EveryFrame() {
    while (true) co_await NextFrame();
}

// A frame of a location with 2,000 objects, logic without drawing: under 0.5 ms.
void FrameOfALocation(benchmark::State& state) {
    Engine engine;
    SceneObject* parent = nullptr;
    for (int i = 0; i < 2000; ++i) {
        SceneObject& object = World::Get().Create("object", i % 20 ? parent : nullptr);
        if (i % 20 == 0) parent = &object;
        object.AddComponent<Busy>();
    }
    for (auto _ : state) engine.Frame(1 / 60.f);
}
BENCHMARK(FrameOfALocation)->Unit(benchmark::kMillisecond);

// A place of the game in which nobody does anything: it takes no memory.
void IdlePlace(benchmark::State& state) {
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / "bench_idle";
    Engine engine;
    Ports::Get().SetDataFolder(saves);
    StartAt("rm_quay");
    do engine.Frame(1 / 60.f);
    while (SceneTransition::CurrentSceneName() != "rm_quay" || SceneTransition::IsLoadingInProgress());
    for (int i = 0; i < 600; ++i) engine.Frame(1 / 60.f);
    const long before = Allocations();
    for (auto _ : state) engine.Frame(1 / 60.f);
    state.counters["allocations_per_frame"] =
        static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
    files::FinishWriting();
    std::filesystem::remove_all(saves);
}
BENCHMARK(IdlePlace)->Unit(benchmark::kMillisecond);

// 10,000 sleeping routines: 0.1 ms.
void TenThousandRoutines(benchmark::State& state) {
    Engine engine;
    auto& host = World::Get().Create("host").AddComponent<Busy>();
    for (int i = 0; i < 10'000; ++i) host.StartRoutine(EveryFrame());
    for (auto _ : state) engine.Frame(1 / 60.f);
}
BENCHMARK(TenThousandRoutines)->Unit(benchmark::kMillisecond);

}  // namespace
