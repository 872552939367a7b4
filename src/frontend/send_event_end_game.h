#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Standing on an object that the story's last steps switch on, it leads to the credits.
class SendEventEndGame final : public Component {
    BOOST_DESCRIBE_CLASS(SendEventEndGame, (Component), (), (), ())

public:
    static void GoToCredits();

protected:
    void OnEnabled() override;
};
