#pragma once

#include "engine/base/service.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <vector>

// A component that plays prepared movements. While it is on it is advanced once a frame, in game time,
// after the routines: whatever they started moves in the same frame.
class Animated : public Component {
    BOOST_DESCRIBE_CLASS(Animated, (Component), (), (), ())

protected:
    friend class Animations;
    virtual void Advance(float seconds) = 0;

    void OnEnabled() override;
    void OnDisabled() override;
};

// Advances all of them, in the order in which they were switched on.
class Animations : public Service<Animations> {
public:
    void Update();

private:
    friend class Animated;
    std::vector<Ref<Animated>> _playing;
};
