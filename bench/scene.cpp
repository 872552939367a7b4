#include "engine/assets/assets.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"

#include <benchmark/benchmark.h>

namespace {

// As large as the fullest places of the game.
std::string SceneText(int objects) {
    std::string text = "[";
    for (int i = 0; i < objects; ++i)
        text += std::string(i ? "," : "") + R"({"name": "item_)" + std::to_string(i) +
                R"(", "at": [12.5, -48, 3], "angle": 30, "scale": 1.5, "tag": "item", "components": [)" +
                R"({"type": "SpriteRenderer", "_color": "#ffcc0080"}, {"type": "AudioSource", "_volume": 0.5}]})";
    return text + "]";
}

void BuildScene(benchmark::State& state) {
    Engine engine;
    const std::string text = SceneText(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        std::string error;
        const Json json = Json::Parse(text, error);
        Scene& scene = World::Get().AddScene("scene");
        TreeBuilder builder(scene, "scene.json");
        for (const Json& root : *json.AsList()) builder.Add(root);
        builder.ReadFields();
        World::Get().Wake(scene);
        state.PauseTiming();
        World::Get().Unload(scene);
        World::Get().FreeDead();
        state.ResumeTiming();
    }
}
BENCHMARK(BuildScene)->Arg(1500)->Unit(benchmark::kMillisecond);

}  // namespace
