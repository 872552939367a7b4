#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// While a room plays something, whatever is pressed in it waits for its turn (see LocationController). A ring round the
// place says so: it was heard.
class WaitingPress final : public Component {
    BOOST_DESCRIBE_CLASS(WaitingPress, (Component), (), (), (_ring))

protected:
    void OnUpdate() override;

private:
    bool IsMadeToWait() const;

    Ref<SceneObject> _ring;
    bool _wasHeld = false;  // the input, before this press
    Vec2 _place;
    float _seconds = -1;  // that one has waited; -1: none does
};
