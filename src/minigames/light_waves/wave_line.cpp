#include "minigames/light_waves/wave_line.h"

#include "engine/animation/tintable.h"
#include "engine/base/clock.h"
#include "engine/drawing/line_renderer.h"
#include "engine/objects/scene_object.h"

Tween WaveLine::SetAlpha(float value) {
    auto& line = Object().Need<LineRenderer>();
    if (_ownAlpha == 0) _ownAlpha = line.GetColor().a > 0 ? line.GetColor().a : 1;
    return Tween::Fade(line, value * _ownAlpha, 0.5f);
}

void WaveLine::OnLateUpdate() {
    const int count = std::max(2, static_cast<int>(_length / _pointsPerLength));
    const double phase = std::remainder(Clock::Get().Now() * _waveSpeed, 2.0 * Pi);
    std::vector<Vec2> points;
    points.reserve(count);
    for (int i = 0; i < count; ++i) {
        const float x = Lerp(-_length, _length, static_cast<float>(i) / static_cast<float>(count - 1));
        points.push_back({x, Amplitude(x) * std::sin(static_cast<float>(phase) + 2 * Pi * Frequency() * x)});
    }
    auto& line = Object().Need<LineRenderer>();
    line.SetIsInWorld(false);  // it runs where its object lies
    line.SetPoints(std::move(points));
}

void Flash::Run(const Ref<Tintable>& picture) {
    if (!picture) return;
    _tween.Kill();
    _tween = Sequence().Append(Tween::Fade(picture, 1, 0.25f)).Append(Tween::Fade(picture, 0, 0.25f));
}
