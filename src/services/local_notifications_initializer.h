#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <ctime>
#include <vector>

// Plans, at each start of the game, to remind the player of it should they stay away.
class LocalNotificationsInitializer final : public Component {
    BOOST_DESCRIBE_CLASS(LocalNotificationsInitializer, (Component), (), (), ())

public:
    void Initialize();  // asks for the permission if there is none yet
    void SetNotifications();
    static std::vector<std::time_t> TimesAfter(std::time_t now);

protected:
    void OnStarted() override;
};
