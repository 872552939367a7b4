#pragma once

#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/drawing/mesh.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Image;
struct Sprite;

// Elements of the interface that are touched only where their shape is, and not on their whole rectangle.
// What lies beside the shape goes to whatever is below.

// The outlines that stand in the notes beside the picture, or else all that is seen of it:
//     { "outlines": [ [ [x, y], [x, y], [x, y]… ]… ] }, in units from its pivot. They stretch with the element.
class UIRaycastHandler final : public Component, public IHitFilter {
    BOOST_DESCRIBE_CLASS(UIRaycastHandler, (Component), (), (), ())

public:
    bool TakesHit(Vec2 world) const override;

protected:
    void OnEnabled() override;

private:
    using Outline = std::vector<Vec2>;
    void ReadOutlines(const Asset<Sprite>& sprite) const;

    Ref<Image> _image;
    mutable Asset<Sprite> _outlined;  // whose outlines these are
    mutable std::vector<Outline> _outlines;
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
    Mesh _cachedMesh;  // in the object's own units
    Subscription _waitingForZone;
};
