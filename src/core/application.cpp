#include "core/application.h"

std::string Application::Version() { return GAME_VERSION; }
