#pragma once

#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/inventory_object_data.h"

#include <boost/describe/class.hpp>

// What all icons in the bar have in common: they grow under the pointer and say what they are, as long as it
// rests on them and for a moment after a tap.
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
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    void Scale(float scale);

    static constexpr float DOWNSCALE_VALUE = 0.8f, UPSCALE_VALUE = 0.9f;
    bool _isDragging = false;

private:
    void ShowName(bool waits);

    double _pressedAt = 0;
};
