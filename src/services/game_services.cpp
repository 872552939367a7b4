#include "services/game_services.h"

#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "services/analytics.h"
#include "services/firebase_remote_config_initializer.h"
#include "services/gdpr_handler.h"

void GameServices::Construct() {
    if (s_isInitialized) return;
    static Subscription s_untilTheGameEnds;
    s_untilTheGameEnds = Ports::Get().OnClosed.Listen([] { s_isInitialized = false; });
    s_isInitialized = true;
    OnInitialized();
}

void GameServicesInitializerComponent::OnStarted() {
    if (GdprHandler::IsAccept())
        InitializeServices();
    else
        GdprHandler::OnAccept.Add(this, &GameServicesInitializerComponent::InitializeServices);
}

void GameServicesInitializerComponent::InitializeServices() {
    Analytics::Initialize();
    FirebaseRemoteConfigInitializer::OnInitialized.Add(this, &GameServicesInitializerComponent::ConstructGameServices);
    FirebaseRemoteConfigInitializer::Initializer();
    if (!Ports::Get().device->IsOnline()) ConstructGameServices();
    if (!GameServices::IsInitialized()) StartRoutine(ConstructAfterWait());
}

Routine GameServicesInitializerComponent::ConstructAfterWait() {
    co_await RealSeconds(_longestWait);
    ConstructGameServices();
}

void GameServicesInitializerComponent::ConstructGameServices() { GameServices::Construct(); }

REGISTER_COMPONENT(GameServicesInitializerComponent);
