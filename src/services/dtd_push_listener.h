#pragma once

#include "engine/objects/component.h"
#include "engine/ports/ports.h"

#include <boost/describe/class.hpp>

// Messages from the game's makers can reach this device once the player has agreed, by two services. The system shows
// them; the game only notes that they came. The address of this device is nobody's business, not even the log's.

class DTDPushListener final : public Component {
    BOOST_DESCRIBE_CLASS(DTDPushListener, (Component), (), (), ())

public:
    void Initialize();
    void OnPushServiceRegistrationSuccessful(const std::string& deviceId);
    void OnPushServiceRegistrationFailed(const std::string& error);
    void OnPushNotificationReceived(const ports::Properties& message);
    void OnInvisibleNotificationReceived(const ports::Properties& message);
    void OnPushNotificationOpened(const ports::Properties& message, const std::string& actionButton);

protected:
    void OnStarted() override;
};

class FirebaseMessagingReceiver final : public Component {
    BOOST_DESCRIBE_CLASS(FirebaseMessagingReceiver, (Component), (), (), ())

public:
    void SubscribeToEvents();
    void OnMessageReceived(const ports::Properties& message);
    static void OnTokenReceived(const std::string& token);

protected:
    void OnStarted() override;
};
