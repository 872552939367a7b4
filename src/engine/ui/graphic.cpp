#include "engine/ui/graphic.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/field_types.h"
#include "engine/ui/ui_rect.h"

namespace reflection {

class RaycastTargetType final : public ValueType {
    void Read(void* value, const Json& json, Reading& reading) const override {
        auto& [isOn, isWritten] = *static_cast<RaycastTarget*>(value);
        TypeOf<bool>().Read(&isOn, json, reading);
        isWritten = isOn;
    }
    Json Write(const void* value) const override { return static_cast<const RaycastTarget*>(value)->isOn; }
    void Copy(void* to, const void* from, const Twins&) const override {
        *static_cast<RaycastTarget*>(to) = *static_cast<const RaycastTarget*>(from);
    }
};

const ValueType& Find(Tag<RaycastTarget>) {
    static const RaycastTargetType s_type;
    return s_type;
}

}  // namespace reflection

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
    return _isRaycastTarget.isOn && !place.IsFlat() && LocalBox().Contains(place.InversePoint(world));
}
