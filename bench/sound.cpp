#include "engine/assets/folders.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/sound/audio_source.h"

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

// The frame in which a loaded piece of music begins.
static void BeginMusic(benchmark::State& state) {
    Engine engine;
    const auto music = AudioClip::Open("music", Folders::Content() / "sound/music/the_tide_clock.ogg");
    auto& source = World::Get().Create("music").AddComponent<AudioSource>();
    source.SetClip(music);
    music->Load();
    engine.Frame(0);
    music->LoadState();
    for (auto _ : state) {
        source.Play();
        source.Stop();
    }
}
BENCHMARK(BeginMusic)->Unit(benchmark::kMillisecond);
