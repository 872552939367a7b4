#pragma once

#include "tests/driver/play.h"

// Puts an item into the player's bar, with all its parts, as if it had been found.
void Give(Play& game, const std::string& item);
