#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class GateToSceneController;

// Takes the player back through a gate, some time after it has been switched on: when a game is won, say, and has
// shone.
class LeadsBack final : public Component {
    BOOST_DESCRIBE_CLASS(LeadsBack, (Component), (), (), (_gate, _seconds))

protected:
    void OnEnabled() override { StartRoutine(GoBack()); }

private:
    Routine GoBack();

    Ref<GateToSceneController> _gate;
    float _seconds = 3;
};
