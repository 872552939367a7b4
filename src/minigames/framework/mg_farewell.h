#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <optional>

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
    Routine Leave();

    float _seconds = 4.6f;
    std::optional<double> _solvedAt;
    bool _isLeaving = false;
    Subscription _solved;
};
