#include "core/application.h"

#include "engine/assets/assets.h"
#include "engine/base/package.h"
#include "engine/reflection/register.h"

std::string Application::Version() { return Package::Version; }

std::string ApplicationIdentifierHandler::ApplicationIdentifier() {
    const auto handler = Assets::Get().Load<ApplicationIdentifierHandler>("ApplicationIdentifier");
    return handler ? handler->applicationIdentifier : "";
}

REGISTER_RECORD(ApplicationIdentifierHandler);
