#include "core/application.h"

#include "engine/assets/assets.h"
#include "engine/reflection/register.h"

std::string Application::Version() { return GAME_VERSION; }

std::string ApplicationIdentifierHandler::ApplicationIdentifier() {
    const auto handler = Assets::Get().Load<ApplicationIdentifierHandler>("ApplicationIdentifier");
    return handler ? handler->applicationIdentifier : "";
}

REGISTER_RECORD(ApplicationIdentifierHandler);
