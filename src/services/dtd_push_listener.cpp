#include "services/dtd_push_listener.h"

#include "core/firebase_analytics_initializer.h"
#include "core/game_services.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"

namespace {

std::string TextOf(const ports::Properties& message) {
    std::string text;
    for (const auto& [key, value] : message) text += ' ' + key + ' ' + value;
    return text;
}

}  // namespace

void DTDPushListener::OnStarted() {
    if (GameServices::IsInitialized())
        Initialize();
    else
        GameServices::OnInitialized.Add(this, &DTDPushListener::Initialize);
}

void DTDPushListener::Initialize() {
    ports::Push& push = *Ports::Get().push;
    push.Failed.Add(this, &DTDPushListener::OnPushServiceRegistrationFailed);
    push.Received.Add(this, &DTDPushListener::OnPushNotificationReceived);
    push.ReceivedInvisible.Add(this, &DTDPushListener::OnInvisibleNotificationReceived);
    push.Opened.Add(this, &DTDPushListener::OnPushNotificationOpened);
    push.Register([self = Ref<DTDPushListener>(this)](const std::string& address) {
        if (self) self->OnPushServiceRegistrationSuccessful(address);
    });
}

void DTDPushListener::OnPushServiceRegistrationSuccessful(const std::string& deviceId) {
    Report::Note(deviceId.empty() ? "No messages can be pushed to this device" : "Messages can be pushed here");
}

void DTDPushListener::OnPushServiceRegistrationFailed(const std::string& error) {
    Report::Note("Messages can't be pushed here: " + error);
}

void DTDPushListener::OnPushNotificationReceived(const ports::Properties& message) {
    Report::Note("A message was pushed here:" + TextOf(message));
}

void DTDPushListener::OnInvisibleNotificationReceived(const ports::Properties& message) {
    Report::Note("An invisible message was pushed here:" + TextOf(message));
}

void DTDPushListener::OnPushNotificationOpened(const ports::Properties& message, const std::string& actionButton) {
    Report::Note("A pushed message was opened:" + TextOf(message) + "\n" + actionButton);
}

// ---- the other service

void FirebaseMessagingReceiver::OnStarted() {
    if (FirebaseAnalyticsInitializer::IsInitialized())
        SubscribeToEvents();
    else
        FirebaseAnalyticsInitializer::OnInitialized.Add(this, &FirebaseMessagingReceiver::SubscribeToEvents);
}

void FirebaseMessagingReceiver::SubscribeToEvents() {
    ports::Push& messaging = *Ports::Get().messaging;
    messaging.Received.Add(this, &FirebaseMessagingReceiver::OnMessageReceived);
    messaging.Register(&OnTokenReceived);
}

void FirebaseMessagingReceiver::OnMessageReceived(const ports::Properties& message) {
    Report::Note("A message was received:" + TextOf(message));
}

void FirebaseMessagingReceiver::OnTokenReceived(const std::string& token) {
    if (!token.empty()) Report::Note("Messages can be received here");
}

REGISTER_COMPONENT(DTDPushListener);
REGISTER_COMPONENT(FirebaseMessagingReceiver);
