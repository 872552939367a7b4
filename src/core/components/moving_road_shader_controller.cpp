#include "core/components/moving_road_shader_controller.h"

#include "engine/base/clock.h"
#include "engine/drawing/fill.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"

#include <array>
#include <cmath>

namespace {

// A stretch of the road, and which stretch of the picture is seen there.
struct Stretch {
    float begin, end, shown;
};

// What has left at one end comes in at the other.
std::array<Stretch, 2> Shifted(float by) {
    by -= std::floor(by);
    return {{{0, by, 1 - by}, {by, 1, 0}}};
}

}  // namespace

void MovingRoadShaderController::OnStarted() {
    if (auto* image = Object().Get<Image>())
        image->SetEffect(
            [this, image](Mesh& mesh) { Move(mesh, image->Type() == SpriteFill::Tiled && image->FillAmount() == 1); });
}

void MovingRoadShaderController::Move(Mesh& mesh, bool isTiled) const {
    if (mesh.vertices.empty()) return;
    const Color color = mesh.vertices.front().color;
    const Box whole = mesh.Bounds();
    Box uv{mesh.vertices.front().uv, mesh.vertices.front().uv};
    for (const Vertex& vertex : mesh.vertices) uv = uv.Including(vertex.uv);
    const Vec2 tile = isTiled ? mesh.vertices[1].position - mesh.vertices[3].position : Vec2{};
    mesh.Clear();
    if (!isTiled) return AddRoad(mesh, whole, uv, color);

    // Each tile is a road of its own, the last ones cut off.
    for (float top = whole.max.y; top > whole.min.y; top -= tile.y)
        for (float left = whole.min.x; left < whole.max.x; left += tile.x)
            AddRoad(mesh, {{left, top - tile.y}, {left + tile.x, top}}, uv, color);
    CutToFill(mesh, {whole.min, whole.max + whole.Size()}, {FillMethod::Horizontal, 0, 0.5f});
    CutToFill(mesh, {whole.min - whole.Size(), whole.max}, {FillMethod::Vertical, 1, 0.5f});
}

void MovingRoadShaderController::AddRoad(Mesh& mesh, const Box& place, const Box& uv, const Color& color) const {
    const Vec2 size = place.Size(), uvSize = uv.Size();
    const auto add = [&](const Box& where, const Box& shown) {  // as parts of the picture, from its lower left
        if (where.Size().x <= 0 || where.Size().y <= 0) return;
        mesh.AddQuad({place.min + size * where.min, place.min + size * where.max},
                     {{uv.min.x + uvSize.x * shown.min.x, uv.max.y - uvSize.y * shown.max.y},
                      {uv.min.x + uvSize.x * shown.max.x, uv.max.y - uvSize.y * shown.min.y}},
                     color);
    };

    const Box road{{_startPointX, _startPointY},
                   {std::min(_startPointX + _sizeX, 1.f), std::min(_startPointY + _sizeY, 1.f)}};
    for (const Box& still :
         {Box{{0, 0}, {road.min.x, 1}}, Box{{road.max.x, 0}, {1, 1}}, Box{{road.min.x, 0}, {road.max.x, road.min.y}},
          Box{{road.min.x, road.max.y}, {road.max.x, 1}}})
        add(still, still);

    const bool isUpright = _mode == ModeEnum::Vertical;
    const Vec2 roadSize = road.Size();
    const float length = isUpright ? size.y * roadSize.y : size.x * roadSize.x;
    const float way = static_cast<float>(std::fmod((Clock::Get().Now() + _timeDelta) * _speed / length, 1));
    const std::size_t first = mesh.vertices.size();
    const int slices = _powBase == 100 ? 1 : 16;  // what narrows is bent
    for (const Stretch& x : Shifted(_offsetUVX + (isUpright ? 0 : way)))
        for (const Stretch& y : Shifted(_offsetUVY - (isUpright ? way : 0)))
            for (int slice = 0; slice < slices; ++slice) {
                Vec2 from{0, 0}, to{1, 1};
                (isUpright ? from.y : from.x) = static_cast<float>(slice) / slices;
                (isUpright ? to.y : to.x) = static_cast<float>(slice + 1) / slices;
                const Vec2 begin{x.begin, y.begin}, extent{x.end - x.begin, y.end - y.begin}, shown{x.shown, y.shown};
                add({road.min + roadSize * (begin + extent * from), road.min + roadSize * (begin + extent * to)},
                    {road.min + roadSize * (shown + extent * from), road.min + roadSize * (shown + extent * to)});
            }
    for (std::size_t i = first; i < mesh.vertices.size(); ++i) {
        Vec2& position = mesh.vertices[i].position;
        const Vec2 part = ((position - place.min) / size - road.min) / roadSize;
        position = place.min + size * (road.min + roadSize * Narrowed(part));
    }
}

Vec2 MovingRoadShaderController::Narrowed(Vec2 part) const {
    const bool isUpright = _mode == ModeEnum::Vertical;
    const float distance = std::clamp(isUpright ? part.y : part.x, 0.f, 1.f);
    const float width = 1 + (_powBase / 100 - 1) * std::pow(distance, _powValue);
    float& across = isUpright ? part.x : part.y;
    across = 0.5f + (across - 0.5f) * width;
    return part;
}

REGISTER_COMPONENT(MovingRoadShaderController);
