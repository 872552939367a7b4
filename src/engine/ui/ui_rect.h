#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <array>

// The rectangle that an object of the interface fills. It hangs on the rectangle of its parent: the anchors
// say where, as parts of the parent's width and height, and where the two anchors differ it stretches with
// the parent. The object's own place, its local position, is where the pivot lies; whoever moves the object
// moves the rectangle. Authored places hold for the authored sizes of the parents.
class UiRect final : public Component {
    BOOST_DESCRIBE_CLASS(UiRect, (Component), (), (), (_anchorMin, _anchorMax, _pivot, _sizeDelta))

public:
    Vec2 Size() const;
    void SetSize(Vec2 size);  // whatever the anchors
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    Vec2 SizeDelta() const { return _sizeDelta; }  // beyond the distance of the anchors
    void SetSizeDelta(Vec2 delta) { Change(_sizeDelta, delta); }

    // Changing these keeps the anchored position: another pivot shifts what is seen.
    Vec2 AnchorMin() const { return _anchorMin; }
    Vec2 AnchorMax() const { return _anchorMax; }
    Vec2 Pivot() const { return _pivot; }  // 0..1 from the lower left
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot) { Change(_pivot, pivot); }

    Vec2 AnchoredPosition() const;  // of the pivot, from its point between the anchors
    void SetAnchoredPosition(Vec2 position);
    void Stretch();  // fills the parent

    Box LocalBox() const;                 // around the pivot
    std::array<Vec2, 4> Corners() const;  // in the world: lower left, upper left, upper right, lower right
    Box WorldBox() const;                 // around the corners
    bool Contains(Vec2 world) const;
    Vec2 ClosestPoint(Vec2 world) const;  // of the rectangle, in the world

    // The rectangle that an object fills; without a UiRect an empty one at its place.
    static Box BoxOf(const SceneObject& object);
    bool BelongsToLooks() const override { return true; }

private:
    Box ParentBox() const;
    Vec2 SizeIn(const Box& parent) const { return _sizeDelta + (_anchorMax - _anchorMin) * parent.Size(); }
    Box BoxIn(const Box& parent) const;
    Vec2 AnchorIn(const Box& parent) const;

    void Change(Vec2& field, Vec2 value);
    void MoveBy(Vec2 way);
    void CarryChildren(const Box& before, const Box& now) const;

    Vec2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
    Vec2 _sizeDelta{100, 100};
};
