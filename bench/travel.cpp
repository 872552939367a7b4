#include "core/start_at.h"
#include "engine/engine.h"
#include "engine/ports/ports.h"
#include "scenes/scene_transition.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

namespace {

double MegabytesUsed() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return static_cast<double>(resident * sysconf(_SC_PAGESIZE)) / 1e6;
}

// From one place to another and back, with all pictures read anew: the work of all frames that it takes,
// without the waiting for the fades.
void Travel(benchmark::State& state) {
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / "bench_travel";
    std::filesystem::remove_all(saves);
    Engine engine;
    Ports::Get().SetDataFolder(saves);
    const auto finish = [&](const std::string& place) {
        do engine.Frame(1 / 30.f);
        while (SceneTransition::CurrentSceneName() != place || SceneTransition::IsLoadingInProgress());
    };
    StartAt("rm_quay");
    finish("rm_quay");
    double before = 0;
    int changes = 0;
    for (auto _ : state) {
        const std::string place = changes % 2 ? "rm_quay" : "rm_workshop";
        SceneTransition::SwitchToScene(place);
        finish(place);
        if (++changes == 20) before = MegabytesUsed();
    }
    state.counters["MB more after 20"] = changes > 20 ? MegabytesUsed() - before : 0;
    std::filesystem::remove_all(saves);
}
BENCHMARK(Travel)->Iterations(60)->Unit(benchmark::kMillisecond);

}  // namespace
