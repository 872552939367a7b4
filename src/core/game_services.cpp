#include "core/game_services.h"

#include "engine/base/report.h"
#include "engine/ports/ports.h"

#include <exception>

void GameServices::Construct() {
    if (s_isInitialized) return;
    static Subscription s_untilTheGameEnds;
    s_untilTheGameEnds = Ports::Get().OnClosed.Listen([] { s_isInitialized = false; });
    s_isInitialized = true;
    OnInitialized();
}

void GameServices::Ask(const std::string& failure, const std::function<void()>& service) {
    try {
        service();
    } catch (const std::exception& problem) {
        Report::Error(failure + ": " + problem.what());
    }
}

bool GameServices::IsOnline() {
    bool isOnline = false;
    Ask("Nobody can say whether there is a network", [&] { isOnline = Ports::Get().device->IsOnline(); });
    return isOnline;
}
