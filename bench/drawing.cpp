#include "allocations.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/engine.h"
#include "engine/objects/world.h"

#include <benchmark/benchmark.h>

namespace {

void AddSprites(int count) {
    const auto sprite = Sprite::Make(std::make_shared<Texture>(32, 32));
    for (int i = 0; i < count; ++i) {
        SceneObject& object = World::Get().Create("sprite");
        object.SetPosition({static_cast<float>(i % 100) * 12 - 600, static_cast<float>(i) / 100 * 14 - 350});
        object.AddComponent<SpriteRenderer>().SetSprite(sprite);
    }
}

// 5,000 sprites handed to the renderer: under 1 ms.
void HandOverSprites(benchmark::State& state) {
    Engine engine;
    Renderer renderer(ShowOn::Nothing, 1366, 768);
    AddSprites(5000);
    renderer.DrawFrame();
    for (auto _ : state) {
        renderer.PushClip({{-683, -384}, {683, 384}});
        for (const auto& picture : DrawOrder::Get().Pictures()) picture.drawable->Draw(renderer);
        renderer.PopClip();  // hands over what has been collected
        state.PauseTiming();
        renderer.DrawFrame();
        state.ResumeTiming();
    }
}
BENCHMARK(HandOverSprites)->Unit(benchmark::kMillisecond);

// The order of 5,000 objects after a change.
void SortSprites(benchmark::State& state) {
    Engine engine;
    AddSprites(5000);
    for (auto _ : state) {
        DrawOrder::Get().Refresh();
        benchmark::DoNotOptimize(DrawOrder::Get().Pictures().data());
    }
}
BENCHMARK(SortSprites)->Unit(benchmark::kMillisecond);

// The whole frame. When nothing happens it takes no memory.
void DrawSprites(benchmark::State& state) {
    Engine engine;
    Renderer renderer(ShowOn::Nothing, 1366, 768);
    AddSprites(5000);
    for (int i = 0; i < 3; ++i) engine.Frame(1 / 60.f);
    const long before = Allocations();
    for (auto _ : state) engine.Frame(1 / 60.f);
    state.counters["allocations_per_frame"] =
        static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
}
BENCHMARK(DrawSprites)->Unit(benchmark::kMillisecond);

}  // namespace
