#include "services/firebase_remote_config_initializer.h"

#include "core/game_services.h"
#include "engine/base/report.h"
#include "engine/ports/ports.h"

namespace {

const std::string RELEASE_POSTFIX = "Prod";

}  // namespace

void FirebaseRemoteConfigInitializer::Initializer() {
    const auto then = [](bool succeeded) {
        if (succeeded) return OnInitialized();
        Report::Warning("The remote configuration couldn't be fetched");
        OnFailed();
    };
    GameServices::Ask("There is no remote configuration", [&] { Ports::Get().configuration->Fetch(then); });
}

bool FirebaseRemoteConfigInitializer::TryGetStringConfig(const std::string& name, std::string& config) {
    config = Ports::Get().configuration->Text(name + "_" + RELEASE_POSTFIX);
    return !config.empty();
}
