#pragma once

#include "engine/animation/tween.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/inventory_object_data.h"

#include <boost/describe/class.hpp>

// What all icons in the bar have in common: they grow under the pointer and say what they are, while it comes
// to them and for a moment after a tap.
class IconControllerBase : public Component,
                           public IPointerEnter,
                           public IPointerExit,
                           public IPointerDown,
                           public IPointerUp {
    BOOST_DESCRIBE_CLASS(IconControllerBase, (Component), (), (), ())

public:
    virtual void Init(const InventoryObjectData& item) = 0;
    virtual SceneObject* Slot() const;  // in which it lies or belongs

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    void OnDisabled() override;
    void Scale(float scale);

    static constexpr float DOWNSCALE_VALUE = 0.8f, UPSCALE_VALUE = 0.9f;
    bool _isDragging = false;

private:
    std::string Name() const;  // as the player reads it

    Tween _currentScaleTween;
    Tween _pointerUpWait;  // until then it's a tap
    Tween _hideWait;       // until the name that a tap has brought goes
};
