#include "kits/strand.h"

#include "core/drag_drop_help_methods.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/made_where_wanted.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "kits/pictures.h"
#include "kits/places.h"

Strand& Strand::Of(SceneObject& picture) {
    if (auto* own = picture.Get<Strand>()) return *own;
    auto& strand = picture.AddComponent<Strand>();
    strand._isUpright = false;
    return strand;
}

void Strand::Tie(SceneObject& from, SceneObject& to) {
    _from = from;
    _to = to;
    Follow();
}

void Strand::TieToPointer(SceneObject& from) {
    _from = from;
    _to = nullptr;
    CanvasGroup::Of(Object()).SetBlocksRaycasts(false);  // its end lies on whatever is pressed
    Follow();
}

void Strand::Untie() { _from = _to = nullptr; }

void Strand::Follow() {
    if (!_from) return;
    const Vec2 from = _from->Position();
    if (!_to) return Stretch(from, DragDropHelpMethods::GetPointerPosition());
    const Vec2 to = _to->Position(), way = to - from;
    const float length = way.Length();
    const Vec2 gap = length > 0 ? way * (std::min(_gap * BoardScale(), length / 2) / length) : Vec2();
    Stretch(from + gap, to - gap);
}

float Strand::BoardScale() const { return BoardScaleOf(Object()); }

void Strand::Stretch(Vec2 from, Vec2 to) {
    if (const SceneObject* parent = Object().Parent()) {
        from = parent->ToWorld().InversePoint(from);
        to = parent->ToWorld().InversePoint(to);
    }
    const Vec2 way = to - from, size = SizeOf(Object());
    if (!_isUpright) _isUpright = size.y == 0 || (size.x > 0 && size.y > size.x);
    Resize(Object(), *_isUpright ? Vec2{size.x, way.Length()} : Vec2{way.Length(), size.y});
    const auto* rect = Object().Get<UiRect>();
    const Vec2 middle = rect ? rect->Pivot() : Object().Need<SpriteRenderer>().GetSprite()->pivot;
    const float pivot = *_isUpright ? middle.y : middle.x;
    Object().SetLocalPosition(Vec3(from + way * pivot, Object().LocalPosition().z));
    Object().SetLocalAngle(std::atan2(way.y, way.x) * 180 / Pi - (*_isUpright ? 90 : 0));
}

// ---- wires

Vec2 Wire::CalculateMiddlePoint(Vec2 from, Vec2 to) const {
    const auto [left, right] = std::minmax(from.x, to.x);
    const float x = (from.x + to.x) / 2 + (from.y - to.y) / 10;
    const float bend = std::max(0.f, 1 - (to - from).Length() / _maxDistance) * _maxBend;
    return {std::clamp(x, left, right), std::min(from.y, to.y) - bend};
}

// It is measured by its own size, so that it keeps its shape while a close-up grows, and hangs down however it is
// turned.
void Wire::Draw() {
    if (!_point0 || !_point2) return;
    const Affine world = Affine::FromPlace({}, 0, Object().Scale());
    const Vec2 from = world.InversePoint(_point0->Position()), to = world.InversePoint(_point2->Position());
    const Vec2 middle = CalculateMiddlePoint(from, to);
    if (_point1) _point1->SetPosition(world.Point(middle));
    std::vector<Vec2> points{world.Point(from)};
    for (int i = 2; i < _numPoints; ++i) {
        const float t = static_cast<float>(i) / static_cast<float>(_numPoints);
        points.push_back(world.Point(Lerp(Lerp(from, middle, t), Lerp(middle, to, t), t)));
    }
    points.push_back(world.Point(to));
    Renderer().SetPoints(std::move(points));
}

LineRenderer& Wire::Renderer() const { return _lineRenderer ? *_lineRenderer : Object().Need<LineRenderer>(); }

REGISTER_COMPONENT(Strand);
[[maybe_unused]] static const bool s_isStrandMade = MakeWhereWanted<Strand>();
REGISTER_COMPONENT(Wire);
