#include "core/start_at.h"
#include "engine/engine.h"
#include "engine/ports/ports.h"
#include "scenes/scene_transition.h"
#include "services/gdpr_handler.h"

#include <benchmark/benchmark.h>

#include <filesystem>

namespace {

// From the start of the game to its menu: less than 1 s beside the logos, whose time is not waited for here.
void StartToMenu(benchmark::State& state) {
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / "bench_start";
    for (auto _ : state) {
        Engine engine;
        Ports::Get().SetDataFolder(saves);
        GdprHandler::SetAccept();
        StartAt("first_scene");
        do engine.Frame(1 / 30.f);
        while (SceneTransition::CurrentSceneName() != "MainMenuPort" || SceneTransition::IsLoadingInProgress());
    }
    std::filesystem::remove_all(saves);
}
BENCHMARK(StartToMenu)->Unit(benchmark::kMillisecond);

}  // namespace
