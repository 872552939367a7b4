#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// Leaves "InitializationScene" for the player's saved scene as soon as everything is ready.
class Initializator final : public Component {
    BOOST_DESCRIBE_CLASS(Initializator, (Component), (), (), ())

protected:
    void OnCreated() override { StartRoutine(LeaveWhenReady()); }

private:
    Routine LeaveWhenReady();
    static std::vector<std::string> PlacesToGoOn();
};
