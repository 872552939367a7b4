#include "services/dtd_push_listener.h"

#include "core/game_services.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"

void DTDPushListener::OnStarted() {
    if (GameServices::IsInitialized())
        Initialize();
    else
        GameServices::OnInitialized.Add(this, &DTDPushListener::Initialize);
}

// The address is nobody's business, not even the log's.
void DTDPushListener::Initialize() {
    Ports::Get().push->Received.Add(this, &DTDPushListener::OnPushNotificationReceived);
    Ports::Get().push->Register([](const std::string& address) {
        Report::Note(address.empty() ? "No messages can be pushed to this device" : "Messages can be pushed here");
    });
}

void DTDPushListener::OnPushNotificationReceived(const ports::Properties& message) {
    std::string text = "A message was pushed here:";
    for (const auto& [key, value] : message) text += ' ' + key + ' ' + value;
    Report::Note(text);
}

REGISTER_COMPONENT(DTDPushListener);
