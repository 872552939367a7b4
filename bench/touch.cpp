#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"

#include <benchmark/benchmark.h>

namespace {

// A location with 500 things to touch under the pointer, of which some move: part of a frame's 0.5 ms.
void FrameOverThingsToTouch(benchmark::State& state) {
    Engine engine;
    std::vector<SceneObject*> moving;
    for (int i = 0; i < 500; ++i) {
        SceneObject& object = World::Get().Create("thing");
        object.SetPosition({static_cast<float>(i % 25) * 50 - 600, static_cast<float>(i / 25) * 35 - 350});
        object.AddComponent<BoxCollider2D>().SetSize({40, 30});
        if (i < state.range(0)) moving.push_back(&object);
    }
    Input::Get().MovePointer({1300, 20});
    for (auto _ : state) {
        for (SceneObject* object : moving) object->SetLocalAngle(object->LocalAngle() + 1);
        engine.Frame(1 / 60.f);
    }
}
BENCHMARK(FrameOverThingsToTouch)->Arg(0)->Arg(20)->Unit(benchmark::kMicrosecond);

// The same when something has been switched on or off, so that the order must be found anew.
void FrameAfterAChange(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < 2000; ++i) World::Get().Create("thing").AddComponent<BoxCollider2D>().SetSize({1, 1});
    SceneObject& lamp = World::Get().Create("lamp");
    Input::Get().MovePointer({1300, 20});
    for (auto _ : state) {
        lamp.SetActive(!lamp.IsActive());
        engine.Frame(1 / 60.f);
    }
}
BENCHMARK(FrameAfterAChange)->Unit(benchmark::kMicrosecond);

}  // namespace
