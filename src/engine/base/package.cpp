#include "engine/base/package.h"

const char* const Package::Title = GAME_TITLE;
const char* const Package::Id = GAME_ID;
const char* const Package::Version = GAME_VERSION;
