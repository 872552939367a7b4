#pragma once

#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <string>

class Button;

// Shows who made the game: a page that moves up until it is over or the player has seen enough.
class CreditsController final : public Component {
    BOOST_DESCRIBE_CLASS(CreditsController, (Component), (Close), (), (_page, _way, _speed, _closeButton))

public:
    static inline std::string returnSceneName;  // where they lead when they are over; none: the main menu

    void Close();

protected:
    void OnStarted() override;

private:
    Routine MoveUp();

    Ref<SceneObject> _page;
    float _way = 1600, _speed = 60;  // units, units a second
    Ref<Button> _closeButton;
    std::string _returnSceneName;
};
