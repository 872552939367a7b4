#include "core/scene_transition.h"
#include "core/start_at.h"
#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/drawing/renderer.h"
#include "engine/engine.h"
#include "engine/objects/scene_object.h"
#include "engine/ports/ports.h"
#include "graphics_card.h"
#include "interface/video_controller.h"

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
    files::FinishWriting();
    std::filesystem::remove_all(saves);
}
BENCHMARK(Travel)->Iterations(60)->Unit(benchmark::kMillisecond);

// What a player's clock and screen see on the way to a place. The main thread's work in the longest frame tells whether
// anything stumbles.
class Journey {
public:
    Journey() : _renderer(ShowOn::Nothing, 1366, 768) {
        Ports::Get().SetDataFolder(_saves);
        Clock::Get().SetLive(true);
        StartAt("rm_quay");
        Finish("rm_quay");
        _longest = {};
    }
    ~Journey() {
        files::FinishWriting();
        std::filesystem::remove_all(_saves);
    }

    void GoTo(const std::string& place) {
        SceneTransition::SwitchToScene(place);
        Finish(place);
    }
    void Watch(const std::string& film) {
        bool isOver = false;
        VideoController::Instance->PlayClipWithSubtitles(film, [&] { isOver = true; });
        while (!isOver) Frame(film);
    }
    // A film that plays over all places ends, and what is kept for a way back goes.
    void Rest() {
        VideoController::Instance->SkipVideo(true);
        for (int frames = 0; frames < 120; ++frames) Frame("at rest");
    }
    void Tell(benchmark::State& state) const {
        state.counters["longest_frame_ms"] = _longest.first;
        state.counters["MB_at_most"] = _mostMegabytes;
        state.SetLabel(_longest.second);
    }

private:
    void Finish(const std::string& place) {
        do Frame(place);
        while (SceneTransition::CurrentSceneName() != place || SceneTransition::IsLoadingInProgress());
    }
    void Frame(const std::string& where) {
        const auto now = std::chrono::steady_clock::now();
        const std::chrono::duration<float> seconds = now - std::exchange(_last, now);
        std::vector<PhaseTime> times;
        _engine.Frame(std::min(seconds.count(), 0.05f), &times);
        double work = 0;
        PhaseTime most{"", 0};
        for (const PhaseTime& time : times) {
            work += time.milliseconds;
            if (time.milliseconds > most.milliseconds) most = time;
        }
        _longest = std::max(_longest, {work, where + ", " + most.phase});
        _mostMegabytes = std::max(_mostMegabytes, MegabytesUsed());
        std::this_thread::sleep_until(now + std::chrono::microseconds(16'667));
    }

    const std::filesystem::path _saves = std::filesystem::temp_directory_path() / "bench_journey";
    Engine _engine;
    Renderer _renderer;
    std::chrono::steady_clock::time_point _last = std::chrono::steady_clock::now();
    std::pair<double, std::string> _longest;
    double _mostMegabytes = 0;  // its start included
};

// To places that were never seen, with the fades.
void FirstVisit(benchmark::State& state) {
    Journey journey;
    const char* places[] = {"rm_workshop", "rm_glasshouse", "rm_lighthouse"};
    int next = 0;
    for (auto _ : state) journey.GoTo(places[next++]);
    journey.Tell(state);
}
BENCHMARK(FirstVisit)->Iterations(3)->Unit(benchmark::kMillisecond);

// A film over a place: no frame above 16 ms.
void WatchFilm(benchmark::State& state) {
    Journey journey;
    for (auto _ : state) journey.Watch("birthday_1");
    journey.Tell(state);
}
BENCHMARK(WatchFilm)->Iterations(1)->Unit(benchmark::kMillisecond);

// Every place, search and game once: no frame above 16 ms, and under 150 MB at the end beside what a graphics card
// would keep.
void WalkThroughEverything(benchmark::State& state) {
    Journey journey;
    for (auto _ : state)
        for (const std::string& key : Assets::Get().KeysOf("scenes"))
            if (const std::string name = key.substr(key.find('/') + 1);
                name.starts_with("rm_") || name.starts_with("ho_") || name.starts_with("mg_"))
                journey.GoTo(name);
    journey.Rest();
    journey.Tell(state);
    state.counters["MB"] = MegabytesUsed();
    state.counters["MB_of_card"] = MegabytesOfCard();
}
BENCHMARK(WalkThroughEverything)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
