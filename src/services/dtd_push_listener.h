#pragma once

#include "engine/objects/component.h"
#include "engine/ports/ports.h"

#include <boost/describe/class.hpp>

// Lets messages from the game's makers reach this device, once the player has agreed. The system shows them;
// the game only notes that they came.
class DTDPushListener final : public Component {
    BOOST_DESCRIBE_CLASS(DTDPushListener, (Component), (), (), ())

public:
    void Initialize();
    void OnPushNotificationReceived(const ports::Properties& message);

protected:
    void OnStarted() override;
};
