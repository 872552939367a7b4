#pragma once

#include "engine/animation/tween.h"
#include "scenes/pointer_events_handler.h"

class CanvasGroup;

// A place where something may go. Only while it is open it shows its mark and can be pressed. Without a mark it is its
// collider that is pressed.
class OpenPlace : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(OpenPlace, (PointerEventsHandler), (), (), (_mark))

public:
    static OpenPlace& Of(SceneObject& object);  // which becomes one if it is none

    void BeItsOwnMark();  // an arrow, not a tree: without a mark it is there only while it is open

    virtual void SetOpen(bool isOpen, float seconds);
    // A place of any other kind only hears of the pointer then.
    static void SetOpen(PointerEventsHandler& place, bool isOpen, float seconds);

private:
    Ref<CanvasGroup> _mark;
    Tween _fade;
};
