#include "engine/animation/tween.h"
#include "engine/engine.h"
#include "engine/objects/world.h"

#include <benchmark/benchmark.h>

namespace {

// A frame in which 1,000 objects move: 0.05 ms.
void ThousandTweens(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < 1000; ++i) Tween::Move(World::Get().Create("object"), {100, 0}, 1).Endless(Loop::PingPong);
    for (auto _ : state) engine.Frame(1 / 60.f);
}
BENCHMARK(ThousandTweens)->Unit(benchmark::kMillisecond);

}  // namespace
