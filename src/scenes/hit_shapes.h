#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Image;

// Elements of the interface that are touched only where their shape is, and not on their whole rectangle.
// What lies beside the shape goes to whatever is below.

// The shape of the picture itself.
class UIRaycastHandler final : public Component, public IHitFilter {
    BOOST_DESCRIBE_CLASS(UIRaycastHandler, (Component), (), (), ())

public:
    bool TakesHit(Vec2 world) const override;

protected:
    void OnEnabled() override;

private:
    Ref<Image> _image;
};

// The shape of a collider on the same object, kept as it was when the element appeared.
class UIRaycastHandlerCollider2D final : public Component, public IHitFilter {
    BOOST_DESCRIBE_CLASS(UIRaycastHandlerCollider2D, (Component), (), (), (_autoDestroyCollider))

public:
    bool TakesHit(Vec2 world) const override;

protected:
    void OnStarted() override;

private:
    void Capture();

    bool _autoDestroyCollider = true;
    Vec2 _cachedSize;
    List<Vec2> _cachedMesh;  // triangles, in the object's own units
    Subscription _waitingForZone;
};
