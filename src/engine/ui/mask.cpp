#include "engine/ui/mask.h"

#include "engine/drawing/painter.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/graphic.h"
#include "engine/ui/ui_rect.h"

#include <utility>

// ---- by a rectangle

Box RectMask::Opening() const {
    const Box box = UiRect::BoxOf(Object());
    return {{box.min.x + _padding.x, box.min.y + _padding.y}, {box.max.x - _padding.z, box.max.y - _padding.w}};
}

void RectMask::Open(Painter& painter) const { painter.PushClip(Object().ToWorld().BoundsOf(Opening())); }
void RectMask::Close(Painter& painter) const { painter.PopClip(); }

bool RectMask::TakesHit(Vec2 world) const {
    const Affine& place = Object().ToWorld();
    return !place.IsFlat() && Opening().Contains(place.InversePoint(world));
}

// ---- by a shape

void Mask::OnEnabled() { ShowGraphic(_showMaskGraphic); }
void Mask::OnDisabled() { ShowGraphic(true); }

void Mask::SetShowMaskGraphic(bool show) {
    _showMaskGraphic = show;
    if (IsActiveAndEnabled()) ShowGraphic(show);
}

void Mask::ShowGraphic(bool show) const {
    if (Graphic* graphic = Object().Get<Graphic>()) graphic->_isOnlyMask = !show;
}

void Mask::Open(Painter& painter) const { painter.BeginLayer(); }

// A picture that lets something shine through takes nothing away from what lies in it: only its shape counts.
void Mask::Close(Painter& painter) const {
    painter.BeginLayer();
    Graphic* graphic = Object().Get<Graphic>();
    if (graphic && graphic->IsEnabled() && graphic->ShownColor().a > 0) {  // else nothing is left
        const Color color = std::exchange(graphic->_color, {}), state = std::exchange(graphic->_stateColor, {});
        graphic->Paint(painter);
        graphic->_color = color;
        graphic->_stateColor = state;
    }
    painter.EndLayer(1, _isHole ? Blend::Erase : Blend::Mask);
    painter.EndLayer();
}

bool Mask::TakesHit(Vec2 world) const {
    const Affine& place = Object().ToWorld();
    return !place.IsFlat() && UiRect::BoxOf(Object()).Contains(place.InversePoint(world)) != _isHole;
}

REGISTER_COMPONENT(RectMask);
REGISTER_COMPONENT(Mask);
