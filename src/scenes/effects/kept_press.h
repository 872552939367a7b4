#pragma once

#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

// Whatever is pressed while a line is still to be read only closes the line. Beside an OnClickEvent this lets the press
// count there, too: for what has to be pressed in time.
class KeptPress final : public Component {
    BOOST_DESCRIBE_CLASS(KeptPress, (Component), (), (), ())

protected:
    void OnUpdate() override;
    void OnDisabled() override { _isKept = false; }

private:
    bool IsPressedBehindLine() const;

    bool _isKept = false;
};
