#include "engine/drawing/line_renderer.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <array>

// Each point becomes a row of four vertices across the line: its two edges, and beyond them, a pixel
// further out, the same fully transparent. A picture has smooth edges of its own. Rows stand halfway between the
// directions of their neighbours.

namespace {

constexpr float SharpestCorner = 3;  // how far a corner may stick out, in half widths

Vec2 Direction(Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    return way / way.Length();
}

// From the middle of the line to its left edge, for a half width of 1.
Vec2 Across(Vec2 arriving, Vec2 leaving) {
    const Vec2 sum = arriving + leaving, left{-leaving.y, leaving.x};
    const float length = sum.Length();
    if (length < 0.01f) return left;  // it turns right back
    const Vec2 middle{-sum.y / length, sum.x / length};
    return middle * std::min(SharpestCorner, 1 / (middle.x * left.x + middle.y * left.y));
}

}  // namespace

void LineRenderer::Draw(Painter& painter) {
    _path.clear();
    const Affine& place = Object().ToWorld();
    for (Vec2 point : _points) {
        const Vec2 inWorld = _isInWorld ? point : place.Point(point);
        if (_path.empty() || (inWorld - _path.back()).Length() > 0.01f) _path.push_back(inWorld);
    }
    const bool isLoop = _isLoop && _path.size() > 2;
    if (isLoop && (_path.front() - _path.back()).Length() > 0.01f) _path.push_back(_path.front());
    if (_path.size() < 2 || _width <= 0) return;

    const int last = static_cast<int>(_path.size()) - 1;
    const auto rowAt = [&](int i) -> Row {
        const int before = i > 0 ? i - 1 : isLoop ? last - 1 : 0, after = i < last ? i + 1 : isLoop ? 1 : last;
        const Vec2 leaving =
            i < last || isLoop ? Direction(_path[i], _path[after]) : Direction(_path[before], _path[i]);
        const Vec2 arriving = i > 0 || isLoop ? Direction(_path[before], _path[i]) : leaving;
        return {_path[i], Across(arriving, leaving), _colors.At(static_cast<float>(i) / last) * _color};
    };
    const Blend blend = _isAdditive ? Blend::Additive : Blend::Normal;
    Mesh& mesh = Mesh::Scratch();
    if (_sprite) {
        float way = 0;
        for (int i = 0; i < last; way += (_path[i + 1] - _path[i]).Length(), ++i)
            AddPictures(mesh, rowAt(i), rowAt(i + 1), way);
        return painter.Triangles(_sprite->texture.get(), mesh.vertices, mesh.indices, blend);
    }
    const float pixel = 1 / std::max(painter.ToPixels().right.Length(), 0.001f);
    const std::array offsets{_width / 2 + pixel / 2, std::max(_width - pixel, 0.0f) / 2,
                             -std::max(_width - pixel, 0.0f) / 2, -_width / 2 - pixel / 2};
    for (int i = 0; i <= last; ++i) {
        const auto [place, toLeft, color] = rowAt(i);
        const Color clear = color.WithAlpha(0);
        for (int edge = 0; edge < 4; ++edge)
            mesh.vertices.push_back({place + toLeft * offsets[edge], {}, edge % 3 == 0 ? clear : color});
        if (i == last) break;
        for (int strip = 0; strip < 3; ++strip)
            for (int corner : {0, 1, 5, 0, 5, 4}) mesh.indices.push_back(4 * i + strip + corner);
    }
    painter.Triangles(nullptr, mesh.vertices, mesh.indices, blend);
}

// Between two rows, cut where one picture ends and the next one begins. `start` is the way from the first point.
void LineRenderer::AddPictures(Mesh& mesh, const Row& from, const Row& to, float start) const {
    const Vec2 size = _sprite->Size();
    const float picture = std::max(size.x * _width / size.y, 1.0f), length = (to.place - from.place).Length();
    const Box uv = _sprite->Uv();
    const auto addCut = [&](float way, float part) {
        const float t = (way - start) / length;
        const Vec2 place = Lerp(from.place, to.place, t), toLeft = Lerp(from.toLeft, to.toLeft, t) * (_width / 2);
        const Color color = Lerp(from.color, to.color, t);
        const float u = Lerp(uv.min.x, uv.max.x, part);
        mesh.vertices.push_back({place + toLeft, {u, uv.min.y}, color});
        mesh.vertices.push_back({place - toLeft, {u, uv.max.y}, color});
    };
    for (auto i = static_cast<int>(start / picture); static_cast<float>(i) * picture < start + length; ++i) {
        const float begin = static_cast<float>(i) * picture, end = begin + picture;
        const float first = std::max(begin, start), last = std::min(end, start + length);
        const int corner = static_cast<int>(mesh.vertices.size());
        addCut(first, (first - begin) / picture);
        addCut(last, (last - begin) / picture);
        mesh.indices.insert(mesh.indices.end(), {corner, corner + 1, corner + 3, corner, corner + 3, corner + 2});
    }
}

REGISTER_COMPONENT(LineRenderer);
