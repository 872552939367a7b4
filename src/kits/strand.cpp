#include "kits/strand.h"

#include "core/drag_drop_help_methods.h"
#include "engine/drawing/line_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

void Strand::Tie(SceneObject& from, SceneObject& to) {
    _from = from;
    _to = to;
    Follow();
}

void Strand::TieToPointer(SceneObject& from) {
    _from = from;
    _to = nullptr;
    Follow();
}

void Strand::Untie() { _from = _to = nullptr; }

void Strand::Follow() {
    if (!_from) return;
    const Vec2 from = _from->Position();
    if (!_to) return Stretch(from, DragDropHelpMethods::GetPointerPosition());
    const Vec2 to = _to->Position(), way = to - from;
    const float length = way.Length();
    const Vec2 gap = length > 0 ? way * (std::min(_gap, length / 2) / length) : Vec2();
    Stretch(from + gap, to - gap);
}

void Strand::Stretch(Vec2 from, Vec2 to) {
    if (const SceneObject* parent = Object().Parent()) {
        from = parent->ToWorld().InversePoint(from);
        to = parent->ToWorld().InversePoint(to);
    }
    const Vec2 way = to - from;
    UiRect& rect = *Object().Get<UiRect>();
    rect.SetWidth(way.Length());
    Object().SetLocalPosition(Vec3(from + way * rect.Pivot().x, Object().LocalPosition().z));
    if (way != Vec2()) Object().SetLocalAngle(std::atan2(way.y, way.x) * 180 / Pi);
}

// An arc of a parabola comes close to how a rope hangs.
void Wire::Stretch(Vec2 from, Vec2 to) {
    constexpr int Pieces = 24;
    const Vec2 way = to - from;
    const float spare = _length * _length - way.x * way.x - way.y * way.y;
    const float depth = spare > 0 ? std::sqrt(spare * 3 / 16) : 0;
    std::vector<Vec2> points;
    for (int i = 0; i <= Pieces; ++i) {
        const float share = static_cast<float>(i) / Pieces;
        points.push_back(from + way * share - Vec2(0, 4 * depth * share * (1 - share)));
    }
    Object().Need<LineRenderer>().SetPoints(std::move(points));
}

REGISTER_COMPONENT(Strand);
REGISTER_COMPONENT(Wire);
