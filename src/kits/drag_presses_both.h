#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Beside a stage whose pieces are pressed one after the other: whoever drags one onto another has pressed both.
class DragPressesBoth final : public Component {
    BOOST_DESCRIBE_CLASS(DragPressesBoth, (Component), (), (), ())

protected:
    void OnEnabled() override;
    void OnUpdate() override;

private:
    SceneObject* PieceUnderPointer() const;
    static Routine PressBoth(Ref<SceneObject> first, Ref<SceneObject> second);

    Ref<SceneObject> _pressed;
    bool _isLocked = false, _isEarly = false;
    Subscription _unlocks;
};
