#include "services/game_services_initializer.h"

#include "core/analytics.h"
#include "core/firebase_analytics_initializer.h"
#include "core/game_services.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "services/firebase_remote_config_initializer.h"
#include "services/gdpr_handler.h"
#include "services/waiting_window.h"

void GameServicesInitializerComponent::OnStarted() {
    if (GdprHandler::IsAccept())
        InitializeServices();
    else
        GdprHandler::OnAccept.Add(this, &GameServicesInitializerComponent::InitializeServices);
}

void GameServicesInitializerComponent::InitializeServices() {
    _loader = std::make_unique<DefaultLoader>();
    _loader->Load();
    Analytics::Initialize();
    FirebaseAnalyticsInitializer::Initialize();
    for (Event<>* answer :
         {&FirebaseRemoteConfigInitializer::OnInitialized, &FirebaseRemoteConfigInitializer::OnFailed})
        answer->Add(this, &GameServicesInitializerComponent::ConstructGameServices);
    FirebaseRemoteConfigInitializer::Initializer();
    if (!CanExpectAnswer()) ConstructGameServices();
    if (!GameServices::IsInitialized()) StartRoutine(ConstructAfterWait());
}

// Devices of one maker come without the service that is waited for.
bool GameServicesInitializerComponent::CanExpectAnswer() {
    std::string model = "Amazon";
    GameServices::Ask("Nobody can say what device this is", [&] { model = Ports::Get().device->Model(); });
    return GameServices::IsOnline() && model.find("Amazon") == std::string::npos;
}

Routine GameServicesInitializerComponent::ConstructAfterWait() {
    if (WaitingWindow::Instance) WaitingWindow::Instance->Show();
    co_await RealSeconds(3);
    ConstructGameServices();
}

void GameServicesInitializerComponent::ConstructGameServices() {
    if (WaitingWindow::Instance) WaitingWindow::Instance->Hide();
    GameServices::Construct();
}

REGISTER_COMPONENT(GameServicesInitializerComponent);
