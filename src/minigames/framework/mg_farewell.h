#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// The end of a game that has a scene of its own: its children show that it is won, and a moment later the
// player is back in the place that they came from. So is whoever was called away just then and comes back later.
class MgFarewell final : public Component {
    BOOST_DESCRIBE_CLASS(MgFarewell, (Component), (Begin), (), (_seconds))

public:
    void Begin();

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    static bool IsGamePressed(const SceneObject& farewell);
    Routine Leave();
    bool IsPressedAway(float seconds);

    float _seconds = 4.6f;
    bool _hasBegun = false;
    bool _isSeen = false, _isHurried = false;    // pressed while it was shown, or before
    float _secondsLocked = 0, _secondsFree = 0;  // the input, before it begins
};
