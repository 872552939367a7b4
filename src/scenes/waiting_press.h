#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// While a room plays something, whatever is pressed in it waits for its turn (see LateAnswers). A ring round the
// place says so: it was heard. And what is played goes on faster, for whoever presses on has seen enough.
class WaitingPress final : public Component {
    BOOST_DESCRIBE_CLASS(WaitingPress, (Component), (), (), (_ring))

public:
    static constexpr float LongestShow = 6;  // seconds; who has waited longer has given it up
    static bool HasWaited(float seconds);

protected:
    void OnUpdate() override;

private:
    Ref<SceneObject> _ring;
    float _secondsFree = 0;  // since nothing keeps the press waiting
};
