#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "hidden_objects/framework/counted_task.h"

#include <boost/describe/class.hpp>

// The small mark beside a task that can't be worked on now. It looks like the reason. That something lies on top of it,
// the first such mark in a player's life says by itself.
class LockSign final : public Component {
    BOOST_DESCRIBE_CLASS(LockSign, (Component), (), (), (_covered, _elsewhere, _notYet))

public:
    static void Show(SceneObject* mark, TaskLock lock);  // or hides it; it may have one look for all

protected:
    void OnUpdate() override;

private:
    Asset<Sprite> _covered, _elsewhere, _notYet;
    float _seen = 0;  // seconds, with nothing else to read
};

// The surface of a panel: whoever presses a task that can't be worked on there is told why.
class TellsWhyLocked final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(TellsWhyLocked, (Component), (), (), ())

public:
    void OnPointerDown(const PointerEvent& event) override;
};
