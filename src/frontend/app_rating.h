#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Lets the player say in the store how they like the game.
class AppRating final : public Component {
    BOOST_DESCRIBE_CLASS(AppRating, (Component), (RateAndReview, DirectlyOpen), (), (_isHiddenWithoutStore))

public:
    void RateAndReview();
    void DirectlyOpen();  // the game's page there

protected:
    void OnEnabled() override;

private:
    Routine RatePopup();

    bool _isHiddenWithoutStore = false;  // its object stays away where no store can ask
};
