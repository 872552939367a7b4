#include "engine/text/text.h"
#include "engine/objects/world.h"

#include "engine/drawing/painter.h"
#include "engine/engine.h"

#include <benchmark/benchmark.h>

namespace {

struct Blind : Painter {
    void Triangles(const Texture*, std::span<const Vertex>, std::span<const int>, Blend) override {}
    const Affine& ToPixels() const override { return toPixels; }
    void PushClip(const Box&) override {}
    void PopClip() override {}
    Affine toPixels;
};

const std::string Words = "The tide has stood still for <b>nine days</b>, and nobody in Saltmere says why. ";

Text& Write() {
    Text& text = World::Get().Create("text").AddComponent<Text>();
    text.SetText(Words + Words);
    text.SetRoom({400, 200});
    return text;
}

// A text that says something new in every frame.
void ChangingText(benchmark::State& state) {
    const Engine engine;
    Blind painter;
    Text& text = Write();
    for (int count = 0; auto _ : state) {
        text.SetText(Words + Words + std::to_string(++count));
        text.Draw(painter);
    }
}
BENCHMARK(ChangingText)->Unit(benchmark::kMicrosecond);

void RestingText(benchmark::State& state) {
    const Engine engine;
    Blind painter;
    Text& text = Write();
    for (auto _ : state) text.Draw(painter);
}
BENCHMARK(RestingText)->Unit(benchmark::kMicrosecond);

void MovingText(benchmark::State& state) {
    const Engine engine;
    Blind painter;
    Text& text = Write();
    for (float x = 0; auto _ : state) {
        text.Object().SetPosition({x += 0.3f, 0});
        text.Draw(painter);
    }
}
BENCHMARK(MovingText)->Unit(benchmark::kMicrosecond);

}  // namespace
