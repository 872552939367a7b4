#include "core/firebase_analytics_initializer.h"

#include "core/game_services.h"

#include <algorithm>
#include <utility>

void FirebaseAnalyticsInitializer::Initialize() {
    if (s_isInitialized) return;
    static Subscription s_untilTheGameEnds;
    s_untilTheGameEnds = Ports::Get().OnClosed.Listen([] { s_isInitialized = false; });
    GameServices::Ask("The event log can't begin", [] {
        Ports::Get().eventLog->Start(Ports::Get().device->Id(), {{"Store", "GooglePlay"}});
    });
    s_params = {{"group_id", "none"}};
    s_isInitialized = true;
    OnInitialized();
}

void FirebaseAnalyticsInitializer::Report(const std::string& name) {
    if (!s_isInitialized) return;
    std::string event = name;
    std::ranges::replace(event, '.', '_');
    if (s_params.empty() && event == "first_open") event = "app_open";  // which the service knows by itself
    GameServices::Ask("The event " + event + " couldn't be written down",
                      [&] { Ports::Get().eventLog->Report(event, std::exchange(s_params, {})); });
}

void FirebaseAnalyticsInitializer::Add(const std::string& paramName, const std::string& value) {
    if (s_isInitialized) s_params.emplace_back(paramName, value);
}
