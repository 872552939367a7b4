#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/start_at.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/drawing/renderer.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "engine/ui/button.h"
#include "services/gdpr_handler.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <optional>
#include <thread>

namespace {

bool AreLogosShown() {
    const SceneObject* skip = World::Get().Find("skip");
    return skip && skip->Get<Button>()->IsEnabled();
}

bool IsMenuThere() {
    return SceneTransition::CurrentSceneName() == "MainMenuPort" && !SceneTransition::IsLoadingInProgress();
}

// From the start of the program to its menu, as on a player's clock: less than 1 s beside the logos, without
// or with all that is handed to the graphics card.
void StartToMenu(benchmark::State& state) {
    using Time = std::chrono::steady_clock;
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / "bench_start";
    for (auto _ : state) {
        const auto start = Time::now();
        double logos = 0;  // seconds
        Engine engine;
        Ports::Get().SetDataFolder(saves);
        std::optional<Renderer> renderer;
        if (state.range(0)) renderer.emplace(ShowOn::Nothing, 1366, 768);
        Clock::Get().SetLive(true);
        GdprHandler::SetAccept();
        SaverAdapter::CommonSetInt("currentPlayer", 0);  // who has played before is not told the story again
        StartAt("first_scene");
        for (auto last = Time::now(); !IsMenuThere();) {
            const auto now = Time::now();
            const double seconds = std::chrono::duration<double>(now - std::exchange(last, now)).count();
            if (AreLogosShown()) logos += seconds;
            engine.Frame(static_cast<float>(std::min(seconds, 0.05)));
            std::this_thread::sleep_until(now + std::chrono::microseconds(16'667));  // as a screen makes it wait
        }
        state.SetIterationTime(std::chrono::duration<double>(Time::now() - start).count() - logos);
    }
    files::FinishWriting();
    std::filesystem::remove_all(saves);
}
BENCHMARK(StartToMenu)->ArgName("drawn")->Arg(0)->Arg(1)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
