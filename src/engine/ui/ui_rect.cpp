/*
 * Works out where rectangles lie and keeps what hangs on them in place. Sizes and anchor points
 * are computed on demand from the parent's box, down to the object's own box around its pivot.
 * Setters of anchors, pivot and size go through Change, which moves the object by its anchor
 * point's way and then passes the old and new box down to the children.
 */
#include "engine/ui/ui_rect.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

// Only places are kept, never anchored positions. So whoever changes a rectangle carries everything that hangs
// on it along, by the way that its anchor point made.

// ---- what it fills

Vec2 UiRect::Size() const { return _anchorMin == _anchorMax ? _sizeDelta : SizeIn(ParentBox()); }

// With a size of 100 by 100 and a pivot of 0.25, 0.5 it reaches from -25, -50 to 75, 50.
Box UiRect::LocalBox() const {
    const Vec2 size = Size();
    return {-_pivot * size, (Vec2{1, 1} - _pivot) * size};
}

Box UiRect::BoxIn(const Box& parent) const {
    const Vec2 size = SizeIn(parent);
    return {-_pivot * size, (Vec2{1, 1} - _pivot) * size};
}

// Anchors at 0 and 1 with a pivot of 0.5 give part 0.5: in a parent from -100 to 100 that is 0.
Vec2 UiRect::AnchorIn(const Box& parent) const {
    const Vec2 part = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
    return parent.min + parent.Size() * part;
}

Box UiRect::ParentBox() const { return Object().Parent() ? BoxOf(*Object().Parent()) : Box{}; }

Box UiRect::BoxOf(const SceneObject& object) {
    const UiRect* rect = object.Get<UiRect>();
    return rect ? rect->LocalBox() : Box{};
}

std::array<Vec2, 4> UiRect::Corners() const {
    const Box box = LocalBox();
    const Affine& place = Object().ToWorld();
    return {place.Point(box.min), place.Point({box.min.x, box.max.y}), place.Point(box.max),
            place.Point({box.max.x, box.min.y})};
}

Box UiRect::WorldBox() const {
    const auto corners = Corners();
    // The object may be turned, so all four corners have to be taken in, not just two opposite
    // ones.
    return Box{corners[0], corners[0]}.Including(corners[1]).Including(corners[2]).Including(corners[3]);
}

bool UiRect::Contains(Vec2 world) const {
    const Affine& place = Object().ToWorld();
    // A flat place has no inverse, so this is asked before the point is taken back.
    return !place.IsFlat() && LocalBox().Contains(place.InversePoint(world));
}

Vec2 UiRect::ClosestPoint(Vec2 world) const {
    const Box box = LocalBox();
    const Vec2 point = Object().ToWorld().InversePoint(world);
    return Object().ToWorld().Point(
        {std::clamp(point.x, box.min.x, box.max.x), std::clamp(point.y, box.min.y, box.max.y)});
}

// ---- changes

void UiRect::SetSize(Vec2 size) { SetSizeDelta(size - (_anchorMax - _anchorMin) * ParentBox().Size()); }

void UiRect::SetAnchors(Vec2 min, Vec2 max) {
    Change(_anchorMin, min);
    Change(_anchorMax, max);
}

Vec2 UiRect::AnchoredPosition() const { return Vec2(Object().LocalPosition()) - AnchorIn(ParentBox()); }

void UiRect::SetAnchoredPosition(Vec2 position) { MoveBy(position - AnchoredPosition()); }

void UiRect::Stretch() {
    SetAnchors({0, 0}, {1, 1});
    SetSizeDelta({0, 0});
    SetAnchoredPosition({0, 0});
}

void UiRect::Change(Vec2& field, Vec2 value) {
    if (field == value) return;
    // Box and anchor point have to be taken before the field is written, as both depend on it.
    const Box parent = ParentBox(), before = BoxIn(parent);
    const Vec2 anchor = AnchorIn(parent);
    field = value;
    MoveBy(AnchorIn(parent) - anchor);
    CarryChildren(before, BoxIn(parent));
}

void UiRect::MoveBy(Vec2 way) {
    SceneObject& object = Object();
    const Vec3& place = object.LocalPosition();
    object.SetLocalPosition({place.x + way.x, place.y + way.y, place.z});
}

// A pivot that goes from 0.5 to 0 turns a box of -50..50 into 0..100, so a child anchored in the
// middle moves by 50. It ends where a box stays the same, as it does for a child whose anchors are
// equal, and doesn't look below objects without a UiRect.
void UiRect::CarryChildren(const Box& before, const Box& now) const {
    if (before == now) return;
    for (const SceneObject* object : Object().Children()) {
        UiRect* child = object->Get<UiRect>();
        if (!child) continue;
        child->MoveBy(child->AnchorIn(now) - child->AnchorIn(before));
        child->CarryChildren(child->BoxIn(before), child->BoxIn(now));
    }
}

REGISTER_COMPONENT(UiRect);
