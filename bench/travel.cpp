#include "core/scene_transition.h"
#include "core/start_at.h"
#include "engine/base/clock.h"
#include "engine/drawing/renderer.h"
#include "engine/engine.h"
#include "engine/ports/ports.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <thread>
#include <utility>

namespace {

double MegabytesUsed() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return static_cast<double>(resident * sysconf(_SC_PAGESIZE)) / 1e6;
}

// From one place to another and back: the work of all frames that it takes, without the waiting for the fades. Most
// of the time goes to the music, which the running game reads beside its frames.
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

// To places that were never seen, as on a player's clock and drawn, with the fades. The main thread's work in the
// longest frame tells whether anything stumbles.
void FirstVisit(benchmark::State& state) {
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / "bench_visit";
    std::filesystem::remove_all(saves);
    Engine engine;
    Ports::Get().SetDataFolder(saves);
    Renderer renderer(ShowOn::Nothing, 1366, 768);
    Clock::Get().SetLive(true);
    double longest = 0;
    const auto finish = [&](const std::string& place) {
        std::vector<PhaseTime> times;
        auto last = std::chrono::steady_clock::now();
        do {
            const auto now = std::chrono::steady_clock::now();
            const std::chrono::duration<float> seconds = now - std::exchange(last, now);
            times.clear();
            engine.Frame(std::min(seconds.count(), 0.05f), &times);
            double work = 0;
            for (const PhaseTime& time : times) work += time.milliseconds;
            longest = std::max(longest, work);
            std::this_thread::sleep_until(now + std::chrono::microseconds(16'667));
        } while (SceneTransition::CurrentSceneName() != place || SceneTransition::IsLoadingInProgress());
    };
    StartAt("rm_quay");
    finish("rm_quay");
    longest = 0;
    const char* places[] = {"rm_workshop", "rm_glasshouse", "rm_lighthouse"};
    int next = 0;
    for (auto _ : state) {
        SceneTransition::SwitchToScene(places[next]);
        finish(places[next++]);
    }
    state.counters["longest_frame_ms"] = longest;
    std::filesystem::remove_all(saves);
}
BENCHMARK(FirstVisit)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
