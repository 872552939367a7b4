#pragma once

#include "tests/minigames/mini_game.h"

// A game that stands in no scene: its stages are written in the test, as an author could write them for a scene.
// It can be closed and opened again, but not be restarted. A manager that has fields is written whole.
class SmallGame : public MiniGame {
public:
    explicit SmallGame(const std::string& stages, const std::string& manager = "MgStagedManager");
};
