#include "core/game_services.h"

#include "engine/ports/ports.h"

void GameServices::Construct() {
    if (s_isInitialized) return;
    static Subscription s_untilTheGameEnds;
    s_untilTheGameEnds = Ports::Get().OnClosed.Listen([] { s_isInitialized = false; });
    s_isInitialized = true;
    OnInitialized();
}
