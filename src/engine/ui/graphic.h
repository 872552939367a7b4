#pragma once

#include "engine/animation/tintable.h"
#include "engine/drawing/drawable.h"
#include "engine/input/touchable.h"

#include <boost/describe/class.hpp>

class UiRect;
class ValueType;

// Whether the pointer is caught. It is unless the scene says otherwise; a scene that says so itself means a cover.
struct RaycastTarget {
    bool isOn = true;
    bool isWritten = false;  // as true
};

namespace reflection {

template <class T>
struct Tag;
const ValueType& Find(Tag<RaycastTarget>);

}  // namespace reflection

// Something that fills its object's UiRect, or, without one, has a size of its own around its object. The
// pointer is caught by all of it, whether it can be seen or not, unless it is no raycast target.
class Graphic : public Drawable, public Tintable, public ITouchable {
    BOOST_DESCRIBE_CLASS(Graphic, (Drawable), (SetRaycastTarget), (), (_color, _isRaycastTarget, _isMaskable))

public:
    Color GetColor() const override { return _color; }
    void SetColor(const Color& color) override { _color = color; }
    bool IsRaycastTarget() const { return _isRaycastTarget.isOn; }
    void SetRaycastTarget(bool isTarget) { _isRaycastTarget.isOn = isTarget; }
    void SetMaskable(bool isMaskable) { _isMaskable = isMaskable; }  // or seen beyond the masks above it

    // Laid over its colour by the control that it belongs to.
    Color StateColor() const { return _stateColor; }
    void SetStateColor(const Color& color) { _stateColor = color; }

    Box LocalBox() const;
    virtual Vec2 NativeSize() const { return {}; }
    void SetNativeSize();  // gives it to the UiRect

    void Draw(Painter& painter) final;
    bool IsMasked() const override { return _isMaskable; }
    bool Contains(Vec2 world) const override;
    bool IsCover() const override { return _isRaycastTarget.isWritten; }

protected:
    virtual void Paint(Painter& painter) const = 0;
    Color ShownColor() const { return _color * _stateColor; }
    UiRect* Rect() const;  // none for something in the world

private:
    friend class Mask;

    Color _color, _stateColor;
    RaycastTarget _isRaycastTarget;
    bool _isMaskable = true;
    bool _isOnlyMask = false;  // gives its shape to a mask and is not seen itself
    mutable Ref<UiRect> _rect;
};
