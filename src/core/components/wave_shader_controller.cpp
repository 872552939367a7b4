#include "core/components/wave_shader_controller.h"

#include "engine/base/clock.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"

#include <cmath>

// The edges stay where they are, so that the picture still meets its surroundings.
void WaveShaderController::OnStarted() {
    const float angle = _angle * Pi / 180;
    const Vec2 way = Vec2{std::cos(angle), std::sin(angle)} * (_frequency / _scale);
    const auto wave = [=, this](Mesh& mesh) {
        constexpr int Columns = 12, Rows = 8;
        mesh.Divide(Columns, Rows);
        const float time = static_cast<float>(std::fmod(Clock::Get().Now() * _speed + _timeDelta, 2 * Pi));
        const Box whole = mesh.Bounds();
        _width = whole.Size().x;
        _height = whole.Size().y;
        for (Vertex& vertex : mesh.vertices) {
            const Vec2 part = (vertex.position - whole.min) / Vec2{_width, _height};
            const float freedom = 16 * part.x * (1 - part.x) * part.y * (1 - part.y);
            const float phase = vertex.position.x * way.x + vertex.position.y * way.y + time;
            vertex.position += Vec2{std::cos(phase), std::sin(phase)} * (_amplitude * freedom);
        }
        if (_emissionStrength > 0) _drawn = mesh;
    };
    if (auto* image = Object().Get<Image>())
        image->SetEffect(wave);
    else if (auto* sprite = Object().Get<SpriteRenderer>())
        sprite->SetEffect(wave);
    if (_emissionStrength > 0) Glow();
}

// Its own light lies over whatever was just drawn of it.
void WaveShaderController::Glow() {
    auto& light = World::Get().Create("glow", &Object()).AddComponent<SpriteRenderer>();
    if (auto* image = Object().Get<Image>()) {
        light.SetSprite(image->GetSprite());
    } else if (auto* sprite = Object().Get<SpriteRenderer>()) {
        light.SetSprite(sprite->GetSprite());
        light.SetSortingLayer(sprite->SortingLayer());
        light.SetSortingOrder(sprite->SortingOrder());
    }
    light.SetAdditive(true);
    light.SetColor({1, 1, 1, _emissionStrength});
    light.SetEffect([this](Mesh& mesh) {
        std::swap(mesh, _drawn);
        _drawn.Clear();
        for (Vertex& vertex : mesh.vertices) vertex.color = {1, 1, 1, _emissionStrength};
    });
}

REGISTER_COMPONENT(WaveShaderController);
