#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Writes all that lies under the pointer whenever a press ends, front to back: for authors who wonder what is in the
// way.
class RaycastDebugger final : public Component {
    BOOST_DESCRIBE_CLASS(RaycastDebugger, (Component), (ShowWindow), (), ())

public:
    void ShowWindow(bool /*toShow*/) {}  // the log has it all

protected:
    void OnUpdate() override;
};
