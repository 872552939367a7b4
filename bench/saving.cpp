#include "core/saving/save_file.h"
#include "engine/engine.h"
#include "engine/ports/ports.h"

#include <benchmark/benchmark.h>

// A save of 200 KB with one value changed.
static void SaveProfile(benchmark::State& state) {
    const Engine engine;
    Ports::Get().SetDataFolder(std::filesystem::temp_directory_path() / "tide_clock_bench");
    SaveFileController file("save0.json");
    for (int i = 0; i < 5000; ++i) file.SetString("standart_rm_place" + std::to_string(i), "[1,2,3,4]");
    int changed = 0;
    for (auto _ : state) {
        file.SetInt("changed", ++changed);
        if (!file.Save()) state.SkipWithError("couldn't save");
    }
    std::filesystem::remove_all(Ports::Get().DataFolder());
}
BENCHMARK(SaveProfile)->Unit(benchmark::kMillisecond);
