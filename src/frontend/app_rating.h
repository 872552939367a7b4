#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Lets the player say in the store how they like the game. Where there is no store, its button stays away.
class AppRating final : public Component {
    BOOST_DESCRIBE_CLASS(AppRating, (Component), (RateAndReview), (), ())

public:
    void RateAndReview();

protected:
    void OnEnabled() override;

private:
    Routine RatePopup();
};
