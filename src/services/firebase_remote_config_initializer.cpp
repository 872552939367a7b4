#include "services/firebase_remote_config_initializer.h"

#include "engine/base/report.h"
#include "engine/ports/ports.h"

namespace {

const std::string RELEASE_POSTFIX = "Prod";

}  // namespace

void FirebaseRemoteConfigInitializer::Initializer() {
    Ports::Get().configuration->Fetch([](bool succeeded) {
        if (succeeded) return OnInitialized();
        Report::Warning("The remote configuration couldn't be fetched");
        OnFailed();
    });
}

bool FirebaseRemoteConfigInitializer::TryGetStringConfig(const std::string& name, std::string& config) {
    config = Ports::Get().configuration->Text(name + "_" + RELEASE_POSTFIX);
    return !config.empty();
}
