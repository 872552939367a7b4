#include "engine/assets/folders.h"
#include "engine/engine.h"
#include "engine/sound/audio_clip.h"

#include <benchmark/benchmark.h>

// What the sounds that everybody shares cost at the start, and what a piece of music costs beside the game.
static void OpenShortSounds(benchmark::State& state) {
    Engine engine;
    for (auto _ : state)
        for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "sound"))
            if (file.is_regular_file()) benchmark::DoNotOptimize(AudioClip::Open("sound", file.path()));
}
BENCHMARK(OpenShortSounds)->Unit(benchmark::kMillisecond);

static void LoadMusic(benchmark::State& state) {
    Engine engine;
    const auto music = AudioClip::Open("music", Folders::Content() / "sound/music/the_tide_clock.ogg");
    for (auto _ : state) {
        music->Load();
        engine.Frame(0);
        benchmark::DoNotOptimize(music->LoadState());
        music->Unload();
    }
}
BENCHMARK(LoadMusic)->Unit(benchmark::kMillisecond)->UseRealTime();
