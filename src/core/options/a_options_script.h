#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

// The screen on which the player sets the options. Switching its object on opens it.
class AOptionsScript : public Component {
    BOOST_DESCRIBE_CLASS(AOptionsScript, (Component), (), (), ())

public:
    virtual void OpenFirstTime() = 0;  // on the choice of a game mode
    virtual void CloseSettings(std::function<void()> onComplete) = 0;
    virtual void SetGamemode() = 0;  // shows the mode's name again
    virtual void OnFullScreenChanged(bool) {}
};
