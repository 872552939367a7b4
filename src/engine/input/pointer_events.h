#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/ref.h"

class SceneObject;

// What the pointer, mouse or finger, does to a scene object. A component hears of it by deriving from
// the interfaces below.
struct PointerEvent {
    Vec2 position;                // in the world
    Vec2 delta;                   // since the last frame, in the world; the wheel's turn for scrolls
    Ref<SceneObject> hit;         // the topmost object under the pointer
    Ref<SceneObject> pressed;     // the object that took the press
    bool isFingerLifted = false;  // an exit only because the touch ended
};

struct IPointerDown {
    virtual void OnPointerDown(const PointerEvent& event) = 0;

protected:
    ~IPointerDown() = default;
};
struct IPointerUp {  // goes to whoever took the press, wherever the pointer is now
    virtual void OnPointerUp(const PointerEvent& event) = 0;

protected:
    ~IPointerUp() = default;
};
struct IPointerClick {  // pressed and released over the same object, and not dragged in between
    virtual void OnPointerClick(const PointerEvent& event) = 0;

protected:
    ~IPointerClick() = default;
};
struct IPointerEnter {
    virtual void OnPointerEnter(const PointerEvent& event) = 0;

protected:
    ~IPointerEnter() = default;
};
struct IPointerExit {
    virtual void OnPointerExit(const PointerEvent& event) = 0;

protected:
    ~IPointerExit() = default;
};
struct IPointerDrag {
    virtual void OnBeginDrag(const PointerEvent& event) = 0;
    virtual void OnDrag(const PointerEvent& event) = 0;
    virtual void OnEndDrag(const PointerEvent& event) = 0;

protected:
    ~IPointerDrag() = default;
};
struct IPointerScroll {
    virtual void OnPointerScroll(const PointerEvent& event) = 0;

protected:
    ~IPointerScroll() = default;
};

// Components that decide whether a hit on their object or anything below it counts; all must agree.
struct IHitFilter {
    virtual bool TakesHit(Vec2 position) const = 0;
    virtual bool IsLast() const { return false; }  // whether those further up are not asked

protected:
    ~IHitFilter() = default;
};

// Can be pressed even while something is played to the player and holds the input.
struct IPressedMeanwhile {
    virtual bool IsPressedMeanwhile() const = 0;

protected:
    ~IPressedMeanwhile() = default;
};
