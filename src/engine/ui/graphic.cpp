#include "engine/ui/graphic.h"

#include "engine/objects/scene_object.h"
#include "engine/ui/ui_rect.h"

UiRect* Graphic::Rect() const {
    if (!_rect) _rect = Object().Get<UiRect>();
    return _rect.Get();
}

Box Graphic::LocalBox() const {
    const UiRect* rect = Rect();
    return rect ? rect->LocalBox() : Box::Around({}, NativeSize());
}

void Graphic::SetNativeSize() {
    if (UiRect* rect = Rect()) rect->SetSize(NativeSize());
}

void Graphic::Draw(Painter& painter) {
    if (!_isOnlyMask && ShownColor().a > 0) Paint(painter);
}

bool Graphic::Contains(Vec2 world) const {
    const Affine& place = Object().ToWorld();
    return _isRaycastTarget && !place.IsFlat() && LocalBox().Contains(place.InversePoint(world));
}
